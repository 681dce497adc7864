/** A tap within this time after another belongs to a double tap. */
const DOUBLE_TAP_MS = 500;

/** Blocks taps for a moment after something has opened or closed: a second tap would press what is below it. */
export function shieldFromSecondTap(): void {
  const shield = document.createElement('div');
  shield.className = 'tap-shield';
  document.body.append(shield);
  setTimeout(() => shield.remove(), DOUBLE_TAP_MS);
}
