namespace Ostrevan.Client;

/// <summary>Tells the player's friends on the platform what the player is at.</summary>
public static class RichPresence
{
    public const string Home = "rp01", Party = "rp11";

    public static string Of(BattleData.Type battle) => battle switch
    {
        BattleData.Type.Tutorial => "rp07",
        BattleData.Type.PvP or BattleData.Type.PvPInterception => "rp08",
        BattleData.Type.Dungeon or BattleData.Type.ChallengeDungeon => "rp09",
        BattleData.Type.Boss => "rp10",
        _ => "rp02",
    };

    public static void Set(string presenceId) =>
        PlatformManager.Inst?.Services.Players.SetPresence($"[RICH_PRESENCE_{presenceId[2..]}]".Localize());
}
