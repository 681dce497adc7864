/** Within this time a second tap belongs to the first one. */
const DOUBLE_TAP_MS = 500;

/** What opens or closes by a tap is out of reach for a moment: a second tap would press what has come under it. */
export function shieldFromSecondTap(): void {
  const shield = document.createElement('div');
  shield.className = 'tap-shield';
  document.body.append(shield);
  setTimeout(() => shield.remove(), DOUBLE_TAP_MS);
}
