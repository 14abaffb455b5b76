namespace Ostrevan.Client;

public partial class NewsMenu
{
    /// <param name="openingNewsId">-1 for none.</param>
    public sealed class InitData(int openingNewsId) : VyrnMenu.MenuData
    {
        public int OpeningNewsId { get; } = openingNewsId;
    }
}
