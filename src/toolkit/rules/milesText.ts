const metresPerMile = 1609

/** A distance of the map service as deliveries are charged by it: "3.25". */
export const milesText = (metres: number) => (metres / metresPerMile).toFixed(2)
