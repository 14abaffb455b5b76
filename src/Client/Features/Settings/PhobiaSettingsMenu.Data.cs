namespace Ostrevan.Client;

public sealed partial class PhobiaSettingsMenu : VyrnMenu
{
    public sealed class InitData(PhobiaType phobiaType) : MenuData
    {
        public PhobiaType PhobiaType { get; } = phobiaType;
    }
}
