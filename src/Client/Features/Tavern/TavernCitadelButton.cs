namespace Ostrevan.Client;

/// <summary>The citadel as a whole: how far it has grown. It leads to what that gives.</summary>
public sealed class TavernCitadelButton : VyrnBehaviour
{
    public const float Height = 96;

    public required VyrnButton Button { get; init; }
    public required Label Level { get; init; }
    public required Image XpProgress { get; init; }
    public required MenuNotificationIcon LevelUpNotification { get; init; }

    internal static TavernCitadelButton Create(Action onPressed)
    {
        var level = Kit.Note("");
        var fill = Kit.Ornament("bar_brass");
        var button = new VyrnButton { Clicked = onPressed };
        var body = Kit.Pressable("Citadel", button, "panel", new SceneObject("Content", new RectTransform().Stretch(22, 12, 22, 12))
        {
            new VerticalGroup { Spacing = 6 },
            Kit.Row(12, Kit.Text("[CITADEL_NAME]", bold: true).Object.Sized(flexible: 1), level), Kit.Bar(fill).Sized(height: 18),
        });
        return body.AddComponent(new TavernCitadelButton
        {
            Button = button, Level = level, XpProgress = fill, LevelUpNotification = MenuNotificationIcon.OnCorner(body),
        });
    }

    /// <summary>Nothing is seen of it before the account has one.</summary>
    public void SetData(Member member)
    {
        Object.SetActive(member.HasUnlockedCitadel());
        if (!member.TryGetFollower(Constants.Followers.CitadelHash, out var citadel)) return;
        Level.SetLocalizedText("[LV_N]", citadel.Level);
        Level.Color = ColorPaletteManager.GetColorForRarity(GameVariables.GetCitadelRarityByLevelIndex(citadel.Level));
        // Beyond 1 while levels wait for the player to choose their skills.
        var progress = ProgressionUtility.Citadel.CurrentLevelProgress(citadel.Level, citadel.Experience);
        XpProgress.Rectangle!.AnchorMax = new(Math.Clamp(progress, 0, 1), 1);
        LevelUpNotification.SetData(member.GetNumCitadelSkillsToChoose() > 0 || citadel.IsNew());
    }
}
