using System.Numerics;

namespace Ostrevan.Client;

/// <summary>Announces a boss: what comes, who it is, and how strong.</summary>
public sealed class DungeonBanner : VyrnBehaviour
{
    const float ComeSeconds = 0.35f, GoSeconds = 0.25f, SmallScale = 0.6f;

    readonly CanvasGroup group = new() { Alpha = 0, BlocksRaycasts = false };
    readonly Label title = Kit.Heading("", Palette.Brass), level = Kit.Text("", alignment: Anchor.MiddleCenter);
    readonly Label name = Kit.Text("", FontSizes.Title, bold: true, alignment: Anchor.MiddleCenter);

    public SceneObject Build()
    {
        var banner = new SceneObject("DungeonBanner", new RectTransform { SizeDelta = new Vector2(900, 250) })
        {
            this, group, Kit.Ornament("panel"),
            new VerticalGroup { Padding = new Padding(40, 26), Spacing = 6, ChildAlignment = Anchor.MiddleCenter },
            title, Kit.Divider(), name, level,
        };
        banner.SetActive(false);
        return banner.Placed(new Vector2(0.5f, 0.62f));
    }

    public void Play(PuzzleCharacter boss, BattleData.Type battleType)
    {
        SetText(boss, battleType);
        Object.SetActive(true);
        Engine.Tweens.Start(group, Tweened.GroupAlpha, 1, ComeSeconds);
        Engine.Tweens.Start(
            Transform, Tweened.LocalScale, new Vector3(SmallScale), Vector3.One, ComeSeconds, new TweenOptions(Ease.BackOut));
        AudioManager.PostEvent("BossAnnouncement_Start");
    }

    public void Hide()
    {
        Engine.Tweens.Start(group, Tweened.GroupAlpha, 0, GoSeconds, new TweenOptions(OnDone: () => Object.SetActive(false)));
        AudioManager.PostEvent("BossAnnouncement_End");
    }

    /// <summary>The first kind of the boss that has words for its entry gives the title.</summary>
    void SetText(PuzzleCharacter boss, BattleData.Type battleType)
    {
        var progress = boss.CharacterProgress!;
        var titles = (DataManager<CharacterData>.Get(progress.Id)?.TypeTags ?? []).Select(tag => (battleType == BattleData.Type.Regular
            ? LocalizationCodesUtility.GetBossBannerTitle(tag) : LocalizationCodesUtility.GetDungeonBannerTitle(tag)).Localize());
        if (titles.FirstOrDefault(text => !text.StartsWith('[')) is { } found) title.Text = found;
        name.PlainText = LocalizationManager.GetText(boss.GetName()).ToUpperInvariant();
        level.SetLocalizedText("[LV_N]", progress.Level.Localize());
    }
}
