using static Ostrevan.Client.BattlesMenu;

namespace Ostrevan.Client;

/// <summary>The tile of a kind of battle: how far one is, and how hard it will be. A second button makes it the favourite.</summary>
public sealed partial class MetroTileBattleMode : VyrnBehaviour
{
    Action<BattleModes>? onSelectBattleMode, onSetFavouriteBattleMode;

    public required MetroTile MetroTile { get; init; }
    public required SceneObject ExtraTextGroup { get; init; }
    public required Label ExtraText { get; init; }
    public required ProgressBar ProgressBar { get; init; }
    public required Label AltProgressBarText { get; init; }
    public TWImage? CharacterPortrait { get; init; }
    public TWImage? ImageIcon { get; init; }
    public TWImage? ResourceImageIcon { get; init; }
    public SceneObject? ResourceAmountGroup { get; init; }
    public Label? ResourceAmountText { get; init; }
    public required SceneObject GearScoreArea { get; init; }
    public Label? HeroGearScoreText { get; init; }
    /// <summary>One for each enemy that a tile can tell of.</summary>
    public SceneObject[] EnemyGearScoresContainers { get; init; } = [];
    public EnemyGearScoreDisplay[] EnemyGearScores { get; init; } = [];
    public required MenuNotificationIcon NotificationIcon { get; init; }
    /// <summary>None on the large tile, which is the favourite's.</summary>
    public Button? FavouriteButton { get; init; }
    /// <summary>On the large tile of the favourite.</summary>
    public VyrnButton? ContinueButton { get; init; }
    public SceneObject? TourneyIconArea { get; init; }
    public BattlesTourneyIcon[] BattlesTourneyIcons { get; init; } = [];
    public ControllerIcon? ControllerIconCallout { get; init; }

    public BattleModes CurrentBattleMode { get; private set; } = BattleModes.Count;

    bool CanBecomeFavourite => FavouriteButton is { Object.ActiveSelf: true };

    public void Initialize(Action<BattleModes> onSelect, Action<BattleModes> onSetFavourite) =>
        (onSelectBattleMode, onSetFavouriteBattleMode) = (onSelect, onSetFavourite);

    public void OnButtonSelectBattleMode() => onSelectBattleMode?.Invoke(CurrentBattleMode);
    public void OnButtonSetFavouriteBattleMode() => onSetFavouriteBattleMode?.Invoke(CurrentBattleMode);

    public void OnControllerContextualButtonPressed()
    {
        if (CanBecomeFavourite) OnButtonSetFavouriteBattleMode();
    }

    public void SetLayout(BattleModeConfig config)
    {
        CurrentBattleMode = config.BattleMode;
        ExtraTextGroup.SetActive(config.ExtraText != "");
        ExtraText.SetLocalizedText(config.ExtraText);
        ShowProgress(config);
        ShowPicture(config);
        ShowGearScores(config);
        NotificationIcon.SetData(config.HasNotification || config.NotificationCount > 0, config.NotificationCount);
        // The favourite is the hub's green button, which has to lead somewhere.
        FavouriteButton?.Object.SetActive(!config.Locked);
        ContinueButton?.Object.SetActive(!config.Locked);
        MetroTile.SetLayout(config);
        MetroTile.SetTheme(config.Locked ? ShopColorScheme.Gray : ShopColorScheme.Blue);
    }

    public void OnButtonHighlighted(Selectable selectable, bool highlighted)
    {
        if (selectable == MetroTile.Button || selectable == MetroTile.Toggle) EnableControllerCalloutButton(highlighted);
    }

    /// <summary>Tells players with a gamepad which button makes this the favourite.</summary>
    public void EnableControllerCalloutButton(bool enable)
    {
        var isShown = enable && CanBecomeFavourite && ControllerManager.GetCurrentInputType() == InputType.Controller;
        ControllerIconCallout?.Object.SetActive(isShown);
        if (isShown) ControllerIconCallout?.UpdateControllerIconDisplay(ignoreChanges: true);
    }

    protected override void OnCreated()
    {
        Selectable.HighlightChanged += OnButtonHighlighted;
        if (ControllerIconCallout == null) return;
        ControllerIconCallout.IgnoreChanges = true;
        ControllerIconCallout.Object.SetActive(false);
    }

    protected override void OnDestroyed()
    {
        Selectable.HighlightChanged -= OnButtonHighlighted;
        base.OnDestroyed();
    }

    void ShowProgress(BattleModeConfig config)
    {
        ProgressBar.Object.SetActive(config.UseProgressBar);
        AltProgressBarText.Object.SetActive(!config.UseProgressBar && config.AltProgressBarText != "");
        if (config.UseProgressBar)
        {
            ProgressBar.ProgressLocalization = config.ProgressLocalization;
            ProgressBar.Initialise(config.ProgressValue, config.ProgressMax);
        }
        else AltProgressBarText.SetLocalizedText(config.AltProgressBarText);
    }

    void ShowPicture(BattleModeConfig config)
    {
        var hasBadges = TourneyIconArea != null && config.PvPTourneyLeagues.Length > 0;
        TourneyIconArea?.SetActive(hasBadges);
        for (var place = 0; hasBadges && place < BattlesTourneyIcons.Length; place++)
            BattlesTourneyIcons[place].SetData(place < config.PvPTourneyLeagues.Length ? config.PvPTourneyLeagues[place] : null);
        ImageIcon?.SetImageAddress(hasBadges ? "" : config.IconImageAddress);
        CharacterPortrait?.SetImageAddress(config.CharacterPortraitImageAddress);
        ResourceImageIcon?.SetImageAddress(config.ResourceIconAddress);
        ResourceAmountGroup?.SetActive(config.ResourceAmount >= 0);
        ResourceAmountText?.SetLocalizedText(config.ResourceAmount);
    }

    void ShowGearScores(BattleModeConfig config)
    {
        HeroGearScoreText?.SetLocalizedText(config.PlayerGearScore);
        GearScoreArea.SetActive(config.PlayerGearScore >= 0 && config.PvPTourneyLeagues.Length == 0);
        if (!GearScoreArea.ActiveSelf) return;
        foreach (var (place, display) in EnemyGearScores.Index())
        {
            var enemies = place < config.EnemyGearScores.Length ? config.EnemyGearScores[place] : -1;
            EnemyGearScoresContainers[place].SetActive(enemies.GearScore > 0);
            if (enemies.GearScore <= 0) continue;
            display.SetEnemyGearScore(enemies, config.PlayerGearScore);
        }
    }

    /// <summary>What the tile of a kind of battle shows. Texts are keys or written out; -1 and empty leave a part out.</summary>
    public sealed record BattleModeConfig : MetroTile.Config
    {
        public BattleModes BattleMode { get; init; } = BattleModes.Count;
        /// <summary>A line above the bar.</summary>
        public string ExtraText { get; init; } = "";
        public bool UseProgressBar { get; init; }
        public string ProgressLocalization { get; init; } = "[N_SLASH_N]";
        public int ProgressValue { get; init; }
        public int ProgressMax { get; init; }
        /// <summary>In place of the bar.</summary>
        public string AltProgressBarText { get; init; } = "";
        public string CharacterPortraitImageAddress { get; init; } = "";
        public string IconImageAddress { get; init; } = "";
        public string ResourceIconAddress { get; init; } = "";
        public int ResourceAmount { get; init; } = -1;
        public int PlayerGearScore { get; init; } = -1;
        public EnemyGear[] EnemyGearScores { get; init; } = [];
        public bool HasNotification { get; init; }
        public int NotificationCount { get; init; }
        public PvPTourneyLeague[] PvPTourneyLeagues { get; init; } = [];

        public BattleModeConfig WithProgress(int value, int maximum, string text = "[N_SLASH_N]") =>
            this with { UseProgressBar = true, ProgressValue = value, ProgressMax = maximum, ProgressLocalization = text };

        public BattleModeConfig WithChapter(int number, int value, int maximum, string text = ProgressBar.PartUnderWay) =>
            WithProgress(value, maximum, text) with { ExtraText = LocalizationManager.GetText("[CHAPTER_N]", number.ToNumeral()) };

        /// <summary>Closed until the hero reaches the level that opens it.</summary>
        public BattleModeConfig LockedBy(AccountFlag flag) =>
            this with { AltProgressBarText = LocalizationUtility.UnlockLevel(flag), Locked = true };

        /// <param name="League">An index.</param>
        public readonly record struct PvPTourneyLeague(PvPTourneyData.TourneyType TourneyType, int League);
    }
}
