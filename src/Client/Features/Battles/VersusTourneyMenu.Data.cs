namespace Ostrevan.Client;

public partial class VersusTourneyMenu
{
    public sealed class InitData(PvPTourneyData tourneyData) : VyrnMenu.MenuData
    {
        public PvPTourneyData TourneyData { get; } = tourneyData;
    }
}
