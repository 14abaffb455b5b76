namespace Ostrevan.Client;

/// <summary>Shown before a battle: its name, its place, tips that suit it and, as soon as they are known, the enemies.</summary>
public partial class BattleLoadingMenu
{
    double realStartTime;

    public BattleData? LoadingBattleData { get; private set; }
    public string BackgroundAddress { get; private set; } = "";
    public string BattleType { get; private set; } = "";
    public CharacterList? EnemyList { get; set; }
    public CanvasGroupController? EnemyListCanvasController { get; set; }
    public EnemyGearScoreDisplay? EnemyGearScore { get; set; }
    public Label? BattleNameLabel { get; set; }

    public override void LoadData(VyrnMenu.MenuData? menuData)
    {
        if (menuData is not InitData data)
            throw new ArgumentException($"[BattleLoadingMenu] Invalid menu data type {menuData?.GetType().Name}");
        (realStartTime, BattleType) = (Engine.Clock.RealTime, data.BattleType);
        LoadingBattleData = DataManager<BattleData>.Get(data.BattleId);
        BackgroundAddress = data.BackgroundAddress != "" ? data.BackgroundAddress : PlaceOf(data);
        ShowBackground(BackgroundAddress);
        if (data.BattleName != "") BattleNameLabel?.SetLocalizedText(data.BattleName);
        SetFadeIn(data.FadeInDuration, data.FadeInDelay);
        OnDataLoaded();
    }

    /// <summary>The enemies take the place of the tips when the present tip has had its time.</summary>
    public void SetEnemyBattleData(IReadOnlyList<CharacterDataProgress> enemyProgress, int heroGearScore, int environmentId)
    {
        EnemyList?.SetCharacters(enemyProgress);
        EnemyGearScore?.SetEnemyGearScore(enemyProgress.Select(enemy => enemy.GearScore).DefaultIfEmpty().Max(), heroGearScore);
    }

    protected override void OnDestroyed()
    {
        ReportLoadTime();
        base.OnDestroyed();
    }

    string PlaceOf(InitData data)
    {
        var environment = data.IsSingleBattle
            ? NetMember?.GetActiveHero()?.GetSingleBattle(data.BattleIndex)?.EnvironmentId
            : LoadingBattleData?.EnvironmentId;
        return environment is { } id ? AssetAddressUtility.EnvironmentRenders(id) : "";
    }

    void ReportLoadTime()
    {
        if (Owner?.GetCurrentRoomController()?.NetClientRoom is ClientRoom_Instance room)
            // The settings are left out until there is a snapshot of them.
            room.Do_SendGameStartEvent((int)Math.Round(Engine.Clock.RealTime - realStartTime), settingsDataJson: "{}");
        else Debug.LogWarning("Failed to find ClientRoom_Instance to send load time?");
    }
}
