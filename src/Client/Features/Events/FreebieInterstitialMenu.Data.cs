namespace Ostrevan.Client;

public partial class FreebieInterstitialMenu : VyrnMenu
{
    public sealed class InitData(int freebieId) : MenuData
    {
        public int FreebieId { get; } = freebieId;
    }
}
