namespace Ostrevan.Client;

/// <summary>One piece of news on the whole screen: who tells it, where, until when it matters, and what one can do about it.</summary>
public sealed class NewsDisplayPanel : VyrnBehaviour
{
    const float ButtonWidth = 420;

    TaskHandle timer;

    public NewsDisplayPanel()
    {
        TimerGroup = Kit.Row(0, Kit.Hourglass(TimerLabel, onParchment: true), Kit.Spacer()).Tall(30);
        NewsButton = TWButton.On(Kit.CallToAction("", () => OptionChosen?.Invoke(ThisNewsData!)));
    }

    public Label HeadingLabel { get; } = Kit.Text("", FontSizes.Title, Palette.Ink, bold: true);
    public Label DescriptionLabel { get; } = Kit.Text("", color: Palette.Ink);
    public Label SecondaryHeadingLabel { get; } = Kit.Text("", color: Palette.Ink, bold: true);
    public Label SecondaryDescriptionLabel { get; } = Kit.Text("", color: Palette.QuietInk);
    public Label TimerLabel { get; } = Kit.Note("", Palette.QuietInk);
    public SceneObject TimerGroup { get; }
    public TWButton NewsButton { get; }
    public TWImage BackgroundImage { get; } = new();
    public TWImage DisplayCharacterImage { get; } = new();

    /// <summary>The button of the news was pressed.</summary>
    public Action<NewsData>? OptionChosen { get; set; }
    public NewsData? ThisNewsData { get; private set; }
    public bool IsLoading => BackgroundImage.IsLoadingAsset || DisplayCharacterImage.IsLoadingAsset;

    /// <param name="things">Below what is said, if there is something.</param>
    public SceneObject Stage(VyrnMenu menu, SceneObject? things)
    {
        menu.InitialSelection = NewsButton.Button!.Rectangle;
        var screen = SpeakerScreen.Build(
            menu, BackgroundImage, DisplayCharacterImage,
            [SecondaryHeadingLabel, HeadingLabel, DescriptionLabel, SecondaryDescriptionLabel, TimerGroup], things,
            Kit.Row(NewsButton.Object.Sized(ButtonWidth)));
        screen.Add(this);
        return screen;
    }

    /// <param name="isInterstitial">It came up by itself, and may say more.</param>
    public void SetOption(NewsData news, Member? member, bool isInterstitial)
    {
        ThisNewsData = news;
        var heading = isInterstitial ? news.GetLocalizedInterstitialHeading() : "";
        HeadingLabel.Text = heading == "" ? news.GetLocalizedHeading() : heading;
        DescriptionLabel.Text = news.GetLocalizedDescription();
        ShowLine(SecondaryHeadingLabel, isInterstitial ? news.GetLocalizedSecondaryInterstitialHeadingText() : "");
        ShowLine(SecondaryDescriptionLabel, isInterstitial ? news.GetLocalizedInterstitialSecondaryDescription() : "");
        NewsButton.SetText(news.GetLocalizedButtonText());
        NewsButton.Object.SetActive(news.GetLocalizedButtonText() != "" && NewsManager.IsWayOpen(news, member));
        BackgroundImage.SetImageAddress(news.BackgroundAddress);
        DisplayCharacterImage.SetImageAddress(FindPicture(news));

        timer.Kill();
        var hasEnd = !string.IsNullOrEmpty(news.TimerText);
        TimerGroup.SetActive(hasEnd);
        if (hasEnd) timer = MecUtility.BeginUpdateCountdownLabel(
            TimerLabel, news.EndDate, member?.GetDateOffset() ?? 0, () => TimerGroup.SetActive(false), news.TimerText!);
    }

    /// <summary>Empty for a picture that the game does not have.</summary>
    public static string FindPicture(NewsData news)
    {
        var address = news.DisplayCharacterAddress ?? "";
        if (address.StartsWith("SA_", StringComparison.Ordinal)) address = AssetAddressUtility.SpriteAtlas(address);
        return address != "" && ClientAssetManager.Inst.DoesAssetExist<Sprite>(address) ? address : "";
    }

    static void ShowLine(Label label, string text)
    {
        label.Text = text;
        label.Object.SetActive(text != "");
    }
}
