namespace Ostrevan.Client;

public partial class GearSetDetailsMenu : VyrnMenu
{
    public sealed class InitData(string gearSet) : MenuData
    {
        public string GearSet { get; } = gearSet;
    }
}
