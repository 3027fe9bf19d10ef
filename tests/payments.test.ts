/*
 * Buys the same diamonds three times in the phone edition: cancelled, refused at the confirmation,
 * and paid while the line to the game is down. The balance on the world's side shows after each
 * outcome whether anything was credited, and at last the paid confirmation is posted again by
 * hand.
 */
import { expect, it, vi } from 'vitest';
import { countOf } from 'world/features/bag/server';
import { MALL_FUNCTION } from 'world/features/mall/content';
import { type Visit, visit } from './visit';

const DIAMONDS = 1;
const CONFIRM = '/payment/confirm';
/** The lock of a price button. */
const LOCK_MS = 5500;

/** Presses a button of the phone's own dialog, and gives what that said. */
async function answer({ client: { page } }: Visit, button: string): Promise<string> {
  // The text is read before the click, since the button may close the dialog.
  const text = await page.locator('dialog').innerText();
  await page.getByRole('button', { name: button, exact: true }).click();
  return text;
}

it('in the phone app, only a payment that goes through brings the diamonds, also past a broken link', () =>
  visit({ edition: 'global' }, async (game) => {
    const { world, player, client } = game;
    const buy = async (button: string) => {
      await game.tap('US$6', 'Handful of Diamonds');
      expect(await answer(game, button)).toMatch(/Handful of Diamonds\s+\$6 /);
    };
    await game.open(MALL_FUNCTION);
    await game.tap('Diamonds');
    await buy('Cancel');
    // The price button stays locked after a purchase, even a cancelled one, so the next tap has to
    // wait.
    await game.pass(LOCK_MS);

    world.pages.troubles.set(CONFIRM, 'page');
    await buy('Pay');
    expect(await answer(game, 'OK')).toContain('Nothing was charged');
    await game.pass(LOCK_MS);
    expect(countOf(player, DIAMONDS)).toBe(1000);

    world.pages.troubles.set(CONFIRM, 1000);
    // The listener has to stand before the payment starts, or the request could slip by; its body
    // is used further down.
    const posted = client.page.waitForRequest(`**${CONFIRM}`);
    await buy('Pay');
    // Down first, then cut: otherwise the client could reconnect at once.
    world.game.trouble.isDown = true;
    world.game.cutAll();
    await vi.waitUntil(() => countOf(player, DIAMONDS) === 1060, 20_000);
    world.game.trouble.isDown = false;
    await game.sees('98 left');
    await game.sees('1060');
    // Complaints about the broken socket are expected here, any others are not.
    expect(client.complaints.splice(0).filter((text) => !text.startsWith('WebSocket'))).toEqual([]);

    const body = (await posted).postData();
    const postFrom = async (origin: string) =>
      (await fetch(new URL(CONFIRM, world.url), { method: 'POST', headers: { origin }, body })).status;
    // The same body a second time is refused as a conflict, and from a foreign origin as
    // forbidden; the balance stays at 1060.
    expect([await postFrom(new URL(world.url).origin), await postFrom('http://elsewhere')]).toEqual([409, 403]);
    expect(countOf(player, DIAMONDS)).toBe(1060);
  }));
