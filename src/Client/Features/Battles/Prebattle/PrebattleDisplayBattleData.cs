namespace Ostrevan.Client;

/// <summary>A single battle.</summary>
public sealed class PrebattleDisplayBattleData : PrebattleDisplay
{
    public override void SetData(VyrnMenu owner, PrebattleDisplayData displayData)
    {
        var hero = displayData.Hero;
        var players = displayData.PlayerCount;
        var layout = displayData.TileLayout;
        switch (displayData)
        {
            case BattleGearScoreDisplayData data: BattleDetailsTile.SetData(owner, hero, data.GearScore, players, data.EventData); break;
            case BattleDataDisplayData data: BattleDetailsTile.SetData(owner, hero, data.Battle, data.Difficulty, players, layout); break;
            case RuleSetBattleDataDisplayData data: BattleDetailsTile.SetData(
                owner, hero, data.RuleSetBattle, data.DifficultyData, players, layout); break;
            default: throw new ArgumentException($"Invalid display data passed in! ({displayData.GetType().Name})");
        }
    }
}
