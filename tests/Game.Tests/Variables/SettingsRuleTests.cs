namespace Ostrevan.Game.Tests.Variables;

[Collection(GameServicesCollection.Name)]
public class SettingsRuleTests
{
    static GameVariables.SettingsVariables Settings => GameVariables.Inst.Settings;

    [Theory]
    [InlineData(1920, 1080, 1.7777778f, true)]
    [InlineData(500, 400, 1.25f, true)]
    [InlineData(3200, 1300, 2.4615386f, false)]
    [InlineData(2, 0, 2, true)]
    public void ScreensAreNeitherTooNarrowNorTooWide(int width, int height, float ratio, bool isAllowed)
    {
        Assert.Equal(isAllowed, Settings.IsResolutionAspectRatioAllowable(width, height, out var actual));
        Assert.Equal(ratio, actual);
    }

    [Theory]
    [InlineData("Motorola MOTO G power", "Android OS 12 / API-31", true)]
    [InlineData("moto e", "Android OS 9 / API-28", false)]
    [InlineData("moto", "API-31", false)]
    [InlineData("moto g", "", false)]
    [InlineData("", "API-31", false)]
    public void SomeDevicesDoNotQuit(string model, string version, bool isBlocked) =>
        Assert.Equal(isBlocked, Settings.IsDeviceQuitBlocked(model, version));

    [Theory]
    [InlineData(null, "7", true)]
    [InlineData("", "7", false)]
    [InlineData("7", "API-17", true)]
    [InlineData("8", "API-17", false)]
    [InlineData("8", "", true)]
    public void ADeviceWithoutVersionsMatchesAll(string? listed, string version, bool matches)
    {
        var device = new GameVariables.DeviceInformation("pad", listed == null ? null : [listed]);
        Assert.Equal(matches, device.DoesDeviceMatch("iPad", version));
    }

    [Fact]
    public void ConsentIsAskedForWhereItIsNeeded()
    {
        var variables = new GameVariables();
        var licence = Assert.Single(variables.GetConsentMessagesForPlatform(PlatformType.XboxOne, true)!);
        Assert.Null(variables.GetConsentMessagesForPlatform(PlatformType.Android, false));

        licence.SaveDataKey = "SettingsRuleTests.Licence";
        Assert.NotNull(variables.GetConsentMessagesForPlatform(PlatformType.XboxOne, true));
        licence.SetSaveDataResult(true);
        Assert.Null(variables.GetConsentMessagesForPlatform(PlatformType.XboxOne, true));
        Assert.NotNull(variables.GetConsentMessagesForPlatform(PlatformType.XboxOne, false));
    }
}
