/** Signs an employee in, and waits for the home page. */
export async function logIn(page, address) {
  await page.goto(address);
  await page.getByLabel('Username').fill('kavya');
  await page.getByLabel('Password', { exact: true }).fill('monsoon');
  await page.getByLabel('OTP').fill('12345');
  await page.getByRole('button', { name: 'Login' }).click();
  await page.getByRole('listitem').first().waitFor();
}
