namespace Ostrevan.Client;

/// <summary>Shows its object on the chosen platforms only.</summary>
public sealed class DisplayObjectPerPlatform : VyrnBehaviour
{
    public bool PS4 { get; set; } = true;
    public bool PS5 { get; set; } = true;
    public bool XB1 { get; set; } = true;
    public bool XboxSeries { get; set; } = true;
    public bool Windows { get; set; } = true;
    public bool Mac { get; set; } = true;
    public bool Linux { get; set; } = true;
    public bool Android { get; set; } = true;
    public bool iOS { get; set; } = true;
    public bool Switch { get; set; } = true;

    /// <summary>Systems without a choice of their own.</summary>
    public bool Others { get; set; }

    public bool ShouldTargetBeDisplayed => GameServices.Platform.Type switch
    {
        PlatformType.PS4 => PS4,
        PlatformType.PS5 => PS5,
        PlatformType.XboxOne => XB1,
        PlatformType.XboxSeries => XboxSeries,
        PlatformType.Android => Android,
        PlatformType.iOS => iOS,
        PlatformType.Switch => Switch,
        PlatformType.PC when OperatingSystem.IsWindows() => Windows,
        PlatformType.PC when OperatingSystem.IsMacOS() => Mac,
        PlatformType.PC when OperatingSystem.IsLinux() => Linux,
        _ => Others,
    };

    public void SetAllCheckboxesTo(bool targetValue) =>
        PS4 = PS5 = XB1 = XboxSeries = Windows = Mac = Linux = Android = iOS = Switch = targetValue;

    protected override void OnCreated() => Object.SetActive(ShouldTargetBeDisplayed);
}
