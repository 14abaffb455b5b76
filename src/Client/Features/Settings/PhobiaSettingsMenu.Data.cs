namespace Ostrevan.Client;

public partial class PhobiaSettingsMenu : VyrnMenu
{
    public sealed class InitData(PhobiaType phobiaType) : MenuData
    {
        public PhobiaType PhobiaType { get; } = phobiaType;
    }
}
