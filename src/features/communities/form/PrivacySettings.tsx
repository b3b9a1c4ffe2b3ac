import { useState } from 'react'
import { StyleSheet } from 'react-native'
import { readUnderLoader } from '@/core/signals/underLoader'
import type { CityRecord, StateRecord } from '@/features/accounts/types'
import { useForm } from '@/toolkit/forms/useForm'
import { useRequest } from '@/toolkit/screens/useRequest'
import { colors } from '@/toolkit/theme/tokens'
import { IconButton } from '@/toolkit/ui/buttons/IconButton'
import { Chip } from '@/toolkit/ui/choices/Chip'
import { Switch } from '@/toolkit/ui/choices/Switch'
import { PickerField } from '@/toolkit/ui/fields/PickerField'
import { Column, Row } from '@/toolkit/ui/layout/Box'
import { Text } from '@/toolkit/ui/text/Text'
import { useCommunityDraft } from '../communityFormSlice'
import { getCityStateById, getCountries } from '../requests'
import { scopeRules } from '../rules/communityRules'
import { narrowTo, toggleCountry, withoutCountry, type Narrowing } from '../rules/scope'
import type { ScopeRecord } from '../types'
import { PlaceChooser, type Place } from './PlaceChooser'

/** Which of a country's places the chooser lists, and which of them are ticked. */
interface Choosing {
  country_id: string
  kind: 'states' | 'cities'
  places: KnownPlace[]
  chosen: string[]
}

/** The record goes back as it came, with all its fields. */
type KnownPlace = Place & { record: StateRecord | CityRecord }

const choosers = {
  states: { title: 'Select State', placeholder: 'Search State' },
  cities: { title: 'Select City', placeholder: 'Search City' },
}

const placeOfState = (record: StateRecord): KnownPlace => ({ id: record.state_id, name: record.state_name, record })
const placeOfCity = (record: CityRecord): KnownPlace => ({ id: record.city_id, name: record.city_name, record })

const placesIn = ({ states, cities }: ScopeRecord, kind: Choosing['kind']) =>
  kind === 'states' ? states.map(placeOfState) : cities.map(placeOfCity)

/** Who gets in without being asked, and where a community applies. */
export function PrivacySettings({ checksFirst }: { checksFirst?: boolean }) {
  const { draft, onChange } = useCommunityDraft()
  const { field } = useForm({ draft, onChange, rules: scopeRules, send() {}, checksFirst })
  const { zipCode: scopes } = draft
  const request = useRequest(() => getCountries())
  const countries = request.data ?? []
  const [isCountryOpen, setCountryOpen] = useState(false)
  const [choosing, setChoosing] = useState<Choosing>()
  const [isChooserOpen, setChooserOpen] = useState(false)

  const setScopes = (zipCode: readonly ScopeRecord[]) => onChange({ zipCode })

  const choose = async (scope: ScopeRecord, kind: Choosing['kind']) => {
    const { country_id } = scope
    const answer = await readUnderLoader(() => getCityStateById({ country_id, type: kind === 'states' ? '1' : '2' }))
    const data = answer?.data
    if (!data?.length) return
    const places = data.map((record) => ('city_id' in record ? placeOfCity(record) : placeOfState(record)))
    setChoosing({ country_id, kind, places, chosen: placesIn(scope, kind).map(({ id }) => id) })
    setChooserOpen(true)
  }

  const pick = (id: string) =>
    setChoosing((now) => {
      if (!now) return now
      const chosen = now.chosen.includes(id) ? now.chosen.filter((one) => one !== id) : [...now.chosen, id]
      return { ...now, chosen }
    })

  const save = ({ country_id, kind, places, chosen }: Choosing) => {
    const byId = new Map(places.map((place) => [place.id, place]))
    const kept = chosen.flatMap((id) => byId.get(id)?.record ?? [])
    setScopes(narrowTo(scopes, country_id, { [kind]: kept } as Narrowing))
    setChooserOpen(false)
  }

  return (
    <Column gap={16}>
      <Switch
        label="Auto-approve participant"
        value={draft.auto_approve}
        onChange={(isOn) => onChange({ auto_approve: isOn })}
      />
      <PickerField
        label="Location*"
        value={scopes.map(({ country_name }) => country_name).join(', ')}
        error={field('zipCode').error}
        onPress={() => setCountryOpen(true)}
      />
      {scopes.length === 0 && <Text color="secondary">No location selected</Text>}
      {scopes.map((scope) => (
        <Scope
          key={scope.country_id}
          scope={scope}
          onAll={() => setScopes(narrowTo(scopes, scope.country_id, { states: [] }))}
          onChoose={(kind) => void choose(scope, kind)}
          onDrop={() => setScopes(withoutCountry(scopes, scope.country_id))}
          onChange={(places) => setScopes(narrowTo(scopes, scope.country_id, places))}
        />
      ))}
      <PlaceChooser
        visible={isCountryOpen}
        onClose={() => setCountryOpen(false)}
        onSave={() => setCountryOpen(false)}
        title="Select Country"
        request={request}
        places={countries.map(({ country_id, country_name }) => ({ id: country_id, name: country_name }))}
        chosen={scopes.map(({ country_id }) => country_id)}
        onPick={(id) => {
          const country = countries.find(({ country_id }) => country_id === id)
          if (country) setScopes(toggleCountry(scopes, country))
        }}
      />
      {choosing && (
        <PlaceChooser
          key={`${choosing.country_id} ${choosing.kind}`}
          visible={isChooserOpen}
          onClose={() => setChooserOpen(false)}
          onSave={() => save(choosing)}
          {...choosers[choosing.kind]}
          places={choosing.places}
          chosen={choosing.chosen}
          onPick={pick}
        />
      )}
    </Column>
  )
}

interface ScopeProps {
  scope: ScopeRecord
  onAll: () => void
  onChoose: (kind: Choosing['kind']) => void
  onDrop: () => void
  onChange: (places: Narrowing) => void
}

/** One country with what it is narrowed to. */
function Scope({ scope, onAll, onChoose, onDrop, onChange }: ScopeProps) {
  const { country_name, selectedOption, states, cities } = scope
  const option = (label: string, isChosen: boolean, onPress: () => void) => (
    <Chip label={label} about={country_name} chosen={isChosen} onPress={onPress} />
  )
  return (
    <Column gap={8} pad={12} radius="card" style={styles.scope}>
      <Row gap={8}>
        <Column fill>
          <Text variant="title">{country_name}</Text>
        </Column>
        <IconButton icon="trash" color="error" label={`Remove ${country_name}`} onPress={onDrop} />
      </Row>
      <Row gap={8}>
        {option('All', selectedOption === 'all', onAll)}
        {option('State', selectedOption === 'state', () => onChoose('states'))}
        {option('City', selectedOption === 'city', () => onChoose('cities'))}
      </Row>
      {selectedOption !== 'all' && (
        <Row wrap gap={8}>
          {states.map(({ state_id, state_name }) => (
            <Chip
              key={state_id}
              kind="tag"
              label={state_name}
              onRemove={() => onChange({ states: states.filter((one) => one.state_id !== state_id) })}
            />
          ))}
          {cities.map(({ city_id, city_name }) => (
            <Chip
              key={city_id}
              kind="tag"
              label={city_name}
              onRemove={() => onChange({ cities: cities.filter((one) => one.city_id !== city_id) })}
            />
          ))}
        </Row>
      )}
    </Column>
  )
}

const styles = StyleSheet.create({ scope: { borderWidth: 1, borderColor: colors.hairline } })
