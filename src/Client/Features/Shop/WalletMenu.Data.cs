namespace Ostrevan.Client;

public partial class WalletMenu : VyrnMenu
{
    /// <param name="updateChanges">Counts each gain up, in the time given, in seconds.</param>
    public sealed class InitData(List<ChangeIntAdd> displayCurrencies, bool updateChanges, float resourceUpdateTime) : MenuData
    {
        public List<ChangeIntAdd> DisplayCurrencies { get; } = displayCurrencies;
        public bool UpdateChanges { get; } = updateChanges;
        public float ResourceUpdateTime { get; } = resourceUpdateTime;
    }
}
