namespace Ostrevan.Client;

/// <summary>A loading screen with one tip of the caller's choice.</summary>
public sealed class TooltipLoadingMenu : LoadingMenu
{
    string tooltipBase = "";

    public override void LoadData(VyrnMenu.MenuData? menuData)
    {
        tooltipBase = (menuData ?? throw new ArgumentNullException(nameof(menuData), "The loading screen needs its tip."))
            .As<InitData>().TooltipBase;
        base.LoadData(menuData);
    }

    /// <summary>The texts of tips come after the others.</summary>
    protected override string GetNewLoadingTipBase(string avoidBase) =>
        tooltipBase == "" ? base.GetNewLoadingTipBase(avoidBase)
        : LocalizationManager.Inst?.EntryExists(LocalizationCodesUtility.GetLoadingTip(tooltipBase)) == false ? "" : tooltipBase;

    [Template(AssetAddressConstants.Menu_TooltipLoadingScreen)]
    static SceneObject Build() => BuildScreen(new TooltipLoadingMenu { UseLoadingIconOverlay = false });

    [Sample]
    static MenuData Sample() => new InitData("1", "", -1, -1);

    public new sealed class InitData(string tooltipBase, string backgroundImageAddress, float fadeInDuration, float fadeInDelay)
        : LoadingMenu.InitData(backgroundImageAddress, fadeInDuration, fadeInDelay)
    {
        public string TooltipBase { get; } = tooltipBase;
    }
}
