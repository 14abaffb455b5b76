namespace Ostrevan.Client;

public partial class LoadingMenu
{
    public override void LoadData(VyrnMenu.MenuData? menuData)
    {
        var (duration, delay) = (-1f, -1f);
        if (menuData is InitData data)
        {
            ShowBackground(data.BackgroundImageAddress);
            MainTextLabel?.SetLocalizedText(data.MainText);
            SubTextLabel?.SetLocalizedText(data.SubText);
            (duration, delay) = (data.FadeInDuration, data.FadeInDelay);
        }
        AskMenus(ref duration, ref delay);
        SetFadeIn(duration, delay);
        base.LoadData(menuData);
    }

    /// <summary>Over the table, which shows where there is no such picture.</summary>
    protected void ShowBackground(string address) =>
        BackgroundImage?.SetImageAddress(ClientAssetManager.Inst.DoesAssetExist<Sprite>(address) ? address : "");

    /// <summary>Below 0 the template's own time holds.</summary>
    protected void SetFadeIn(float duration, float delay)
    {
        if (duration >= 0) FadeInDuration = duration;
        if (delay >= 0) FadeInDelay = delay;
    }

    /// <summary>What the data leaves open, the menus on top of their layers may wish for; the highest layer comes first.</summary>
    static void AskMenus(ref float duration, ref float delay)
    {
        for (var layer = MenuSystem.LayerType.Popup; layer >= MenuSystem.LayerType.Primary; layer--)
        {
            if (MenuSystem.Get(layer)?.CurrentMenu is not { } menu) continue;
            if (duration < 0) duration = menu.LoadingMenuFadeDuration;
            if (delay < 0) delay = menu.LoadingMenuFadeDelay;
        }
    }

    /// <param name="backgroundImageAddress">Empty for no picture.</param>
    /// <param name="fadeInDuration">Below 0 for no preference.</param>
    /// <param name="fadeInDelay">Below 0 for no preference.</param>
    /// <param name="mainText">The key of a text.</param>
    /// <param name="subText">The key of a text.</param>
    public class InitData(
        string backgroundImageAddress = "", float fadeInDuration = -1, float fadeInDelay = -1, string mainText = "", string subText = "")
        : MenuData
    {
        public string BackgroundImageAddress { get; } = backgroundImageAddress;
        public float FadeInDuration { get; } = fadeInDuration;
        public float FadeInDelay { get; } = fadeInDelay;
        public string MainText { get; } = mainText;
        public string SubText { get; } = subText;
    }
}
