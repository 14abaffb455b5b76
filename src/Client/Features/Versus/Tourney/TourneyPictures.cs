namespace Ostrevan.Client;

/// <summary>Each element has a place of its own; tourneys without one are held in the first.</summary>
static class TourneyPictures
{
    public static string Background(PvPTourneyData tourney)
    {
        var places = GameVariables.Inst.PvP.DungeonBackgroundIndiciesPerElement;
        return AssetAddressUtility.DungeonBackground(places.ClampedGet((int)tourney.TourneyElement));
    }
}
