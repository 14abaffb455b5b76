namespace Ostrevan.Client;

public partial class BattleLoadingMenu
{
    const string OwnTip = "UNIQUE_";
    const float OwnTipChance = 0.1f, EnemyFadeTime = 0.25f;

    protected override string GetNewLoadingTipBase(string avoidBase)
    {
        if (EnemyList is { HasCharacterData: true })
        {
            ShowEnemies();
            return "";
        }
        if (LoadingBattleData != null && IsNewTip(OwnTip + LoadingBattleData.Id, avoidBase)) return OwnTip + LoadingBattleData.Id;

        var typeTip = OwnTip + BattleType.ToUpperInvariant();
        var isWanted = !UserPreferences.PuzzleGame.GetHasPlayedGameTypeBefore(BattleType) || Random.Shared.NextSingle() < OwnTipChance;
        if (!isWanted || !IsNewTip(typeTip, avoidBase)) return base.GetNewLoadingTipBase(avoidBase);
        UserPreferences.PuzzleGame.SetHasPlayedGameTypeBefore(BattleType, true);
        return typeTip;
    }

    static bool IsNewTip(string tip, string avoidBase) =>
        tip != avoidBase && LocalizationManager.Inst?.EntryExists(LocalizationCodesUtility.GetLoadingTip(tip)) == true;

    void ShowEnemies()
    {
        TipsHandle.Kill();
        EnemyListCanvasController?.BeginSetActivatedStateAndFade(activated: true, EnemyFadeTime, onlyRaycasts: false);
    }
}
