// Loads the module only when the hook runs, so the copy that the test used is the one cleared. A
// module without `forgetAlerts` is skipped.
afterEach(() => require('@/app/alerts/AlertManager').forgetAlerts?.());
