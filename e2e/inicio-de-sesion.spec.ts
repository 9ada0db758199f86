import { test } from './talvex.ts';

test('the sign-in page opens', async ({ page }) => {
  await page.goto('/login');
});
