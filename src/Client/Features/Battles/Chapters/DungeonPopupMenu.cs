namespace Ostrevan.Client;

/// <summary>Tells more about a dungeon.</summary>
public abstract class DungeonPopupMenu : VyrnMenu
{
    public int BattleId { get; private set; }
    public int ChapterId { get; private set; }

    public override void LoadData(MenuData? menuData)
    {
        var data = menuData!.As<InitData>();
        (BattleId, ChapterId) = (data.BattleId, data.ChapterId);
        base.LoadData(menuData);
    }

    /// <param name="chapterId">The chapter's quest.</param>
    public sealed class InitData(int battleId, int chapterId) : MenuData
    {
        public int BattleId { get; } = battleId;
        public int ChapterId { get; } = chapterId;
    }
}
