using System.Numerics;

namespace Ostrevan.Client;

/// <summary>What the season's battles have saved up, and whether the player can have it.</summary>
public sealed class SeasonJar : VyrnBehaviour
{
    public required JarPicture Picture { get; init; }
    public required ProgressBar Fill { get; init; }
    public required Label Amount { get; init; }
    public required Label Tokens { get; init; }
    public required MenuNotificationIcon Notification { get; init; }

    public static SeasonJar Create(Action onPress)
    {
        var fill = ProgressBar.Create("bar_mana");
        var amount = Kit.Text("", FontSizes.Note, bold: true, alignment: Anchor.MiddleCenter);
        var tokens = Kit.Note("");
        var button = Kit.NewButton();
        amount.Look = new TextLook(Outline: 4, OutlineColor: Palette.Night);
        fill.Object.Add(Kit.Stretched(amount).Object);
        button.Clicked = onPress;
        var texts = Kit.Column(6, Kit.Text("[SEASON_BANK]", bold: true), fill, tokens);
        ((RectTransform)texts.Transform).Stretch(150, 14, 26, 14);
        var picture = JarPicture.Create();
        picture.Object.Placed(new Vector2(0, 0.5f), new Vector2(8, 16));
        picture.Rectangle!.SizeDelta = new Vector2(140, 170);
        var body = Kit.Pressable("Jar", button, "panel", texts, picture.Object);
        var jar = new SeasonJar
        {
            Picture = picture, Fill = fill, Amount = amount, Tokens = tokens, Notification = MenuNotificationIcon.OnCorner(body),
        };
        body.Add(jar);
        return jar;
    }

    public void Show(SeasonProgressResource progress)
    {
        var gold = progress.GetBankedGold();
        var cap = progress.GetResourceCap(ResourceCapType.Coin);
        Fill.Initialise(Math.Min(gold, cap), cap);
        Picture.Show((float)gold / cap);
        Amount.Text = $"{gold.Localize()} / {cap.Localize()}";
        if (progress.BankTokens > 0) Tokens.SetLocalizedText("[SEASON_JAR_TOKENS]", progress.BankTokens);
        else Tokens.SetLocalizedText("[SEASON_JAR_CLOSED]");
        Notification.SetData(gold >= cap && progress.BankTokens > 0);
    }
}
