namespace Ostrevan.Client;

/// <summary>Who plays: the active hero's picture, name and level, how far the next one is, the kingdom, the gear, and what waits in
/// chests.</summary>
public sealed class HeroSummary : VyrnBehaviour, ILayoutController
{
    const string Unknown = "-";
    const float PortraitSize = 62, BarWidth = 120, LeastBarWidth = 60, WordGap = 5;

    SceneObject[] chestCounts = [];
    TaskHandle nextChest;

    public required Label HeroNameText { get; init; }
    public required Label HeroLevelText { get; init; }
    public required ProgressBar XPProgressBar { get; init; }
    public required TWImage Portrait { get; init; }
    public required Label KingdomNameText { get; init; }
    public required Label GearScoreText { get; init; }
    public required Label ChestCountText { get; init; }
    public required Label EmptyChestSlotCountText { get; init; }
    /// <summary>A chest has opened.</summary>
    public required SceneObject CollectionNotification { get; init; }

    Label[] Numbers => field ??= [HeroLevelText, GearScoreText, ChestCountText, EmptyChestSlotCountText];

    /// <param name="onClick">For the hero's picture and name.</param>
    public static HeroSummary Create(Action? onClick = null)
    {
        var picture = new Image { KeepsAspect = true, RaycastTarget = false };
        var missingChest = Kit.Icon("SA_MenuIcons[chest]", 32);
        missingChest.Color = Palette.Cream.WithAlpha(0.35f);
        var summary = new HeroSummary
        {
            HeroNameText = Kit.Text("", FontSizes.Body, bold: true), HeroLevelText = Kit.Text("", FontSizes.Note, Palette.Brass),
            XPProgressBar = ProgressBar.Create("bar_brass", BarWidth, height: 18),
            Portrait = new TWImage { Image = picture }, KingdomNameText = Kit.Note(""), GearScoreText = Count(), ChestCountText = Count(),
            EmptyChestSlotCountText = Count(), CollectionNotification = Kit.Icon("SA_CommonComponents[badge]", 18),
        };
        // Where room is short, smaller letters are better than a second line.
        foreach (var label in summary.Numbers.Append(summary.HeroNameText).Append(summary.KingdomNameText)) label.Wraps = false;
        foreach (var number in summary.Numbers) number.Object.Add(new LayoutElement());
        var portrait = new SceneObject("Portrait", new RectTransform())
        {
            new Image { Sprite = Kit.Sprite("SA_CommonComponents[ring]"), RaycastTarget = false }, summary.Portrait,
            Kit.Stretched(picture, 7),
        }.Sized(PortraitSize, PortraitSize);
        var about = Kit.Row(WordGap, summary.HeroLevelText, summary.KingdomNameText);
        about.GetComponent<HorizontalGroup>()!.ChildAlignment = Anchor.MiddleLeft;
        var who = Kit.Row(16, portrait, Kit.Column(0, summary.HeroNameText, about));
        if (onClick != null)
        {
            who.Add(new Image { Color = Color.Clear });
            who.Add(new VyrnButton { Clicked = onClick });
            who.Framed();
        }
        summary.chestCounts =
        [
            Explained("[CHEST_VAULT_HEADER]", "[BAR_CHESTS_DESC]",
                Kit.Icon("SA_MenuIcons[chest]", 32), summary.ChestCountText, summary.CollectionNotification),
            Explained("[BAR_CHEST_PLACES]", "[BAR_CHEST_PLACES_DESC]", missingChest, summary.EmptyChestSlotCountText),
        ];
        _ = new SceneObject("Hero", new RectTransform())
        {
            summary, new HorizontalGroup { FillsAcross = false, Spacing = 16, ChildAlignment = Anchor.MiddleLeft },
            who, summary.XPProgressBar.Object,
            Explained("[GEAR_SCORE]", "[BAR_GEAR_SCORE_DESC]", Kit.Icon("SA_MenuIcons[shield]", 30), summary.GearScoreText),
            summary.chestCounts,
        };
        // In a narrow window the bar gives way to the words.
        summary.XPProgressBar.Object.GetComponent<LayoutElement>()!.MinWidth = LeastBarWidth;
        return summary;

        static SceneObject Explained(string title, string text, params SceneObject[] parts)
        {
            var tip = new SimpleTooltipButton { TitleText = title, DisplayedText = text, AnchorPoint = Anchor.UpperLeft };
            var row = Kit.Row(6, parts);
            foreach (var part in (Component[])[tip, new Image { Color = Color.Clear }, new VyrnButton { Clicked = tip.OnButtonPressed }])
                row.Add(part);
            return row.Framed();
        }

        static Label Count() => Kit.Text("", FontSizes.Note, bold: true);
    }

    /// <summary>Only the bar gives way, and only so far: then the kingdom's name is left out.</summary>
    void ILayoutController.Arrange(int axis)
    {
        if (axis != 0) return;
        foreach (var number in Numbers) number.GetComponent<LayoutElement>()!.MinWidth = number.GetPreferred(0);
        KingdomNameText.Object.SetActive(KingdomNameText.Text != "" && HasRoomForKingdom());
    }

    bool HasRoomForKingdom()
    {
        if (Object.Parent?.Parent?.GetComponent<HorizontalGroup>() is not { } bar) return true;
        var name = HeroNameText.GetPreferred(0);
        var level = HeroLevelText.GetPreferred(0);
        var missing = KingdomNameText.Object.ActiveSelf ? 0
            : Math.Max(0, level + WordGap + KingdomNameText.GetPreferred(0) - Math.Max(name, level));
        return bar.Rectangle!.Width >= bar.GetPreferred(0) + missing - (BarWidth - LeastBarWidth);
    }

    /// <param name="clientMember">Who looks.</param>
    public void RefreshSummary(Member member, Member? clientMember)
    {
        if (member.GetActiveHero() is not { } hero)
        {
            ResetValues();
            return;
        }
        RefreshHeroLevel(hero, member.Citadel);
        KingdomNameText.PlainText = member.IsInKingdom && member.KingdomNameCached != ""
            ? $"· {LocalizationUtility.GetUgcSafeString(member.KingdomNameCachedUgcString, clientMember)}" : "";
        GearScoreText.Text = hero.GetGearScore().Localize();
        RefreshChestSlots(member);
    }

    void RefreshChestSlots(Member member)
    {
        // Before the first chest nobody knows what is counted.
        chestCounts.SetActive(member.DisplayChestVault);
        var free = member.MaxStoredChests - member.Chests.Count;
        CollectionNotification.SetActive(member.HasAvailableChestToOpen(member.GetDate()));
        ChestCountText.SetLocalizedText("[X_N]", member.Chests.Count.Localize());
        EmptyChestSlotCountText.SetLocalizedText("[X_N]", Math.Max(free, 0).Localize());
        EmptyChestSlotCountText.Color = ColorPaletteManager.GetColor(free > 0 ? "Text_Chest_Available" : "Text_Chest_Full");
        // One may open while the player looks.
        nextChest = MecUtility.DoActionAtNextDate(
            this, nextChest, member.ChestMissions.Select(mission => mission.Timer!.EndDate), member.GetDate(),
            () => RefreshChestSlots(member));
    }

    public void ResetValues()
    {
        HeroNameText.Text = HeroLevelText.Text = GearScoreText.Text = ChestCountText.Text = EmptyChestSlotCountText.Text = Unknown;
        KingdomNameText.Text = "";
        CollectionNotification.SetActive(false);
        XPProgressBar.Initialise(0, 1);
        Portrait.ClearImage();
    }

    /// <summary>At the highest level the citadel's progress takes the place of the hero's.</summary>
    public void RefreshHeroLevel(HeroResource hero, ICitadelBuilding? citadel)
    {
        HeroNameText.PlainText = hero.Name;
        if (citadel != null && hero.Level >= GameVariables.Inst.MaxHeroLevel)
        {
            HeroLevelText.SetLocalizedText("[SIMPLE_MULTILINE_LV_N_N_SMALL]", hero.Level, citadel.Level);
            XPProgressBar.Initialise(ProgressionUtility.Citadel.CurrentLevelProgress(citadel.Level, citadel.Experience), 1);
        }
        else
        {
            HeroLevelText.SetLocalizedText("[SIMPLE_LV_N]", hero.Level);
            XPProgressBar.Initialise(ProgressionUtility.Hero.CurrentLevelProgress(hero.Experience), 1);
        }
        if (DataManager<CharacterData>.Get(hero.CharacterId) is { } character)
            Portrait.SetImageAddress(AssetAddressUtility.HeroPortrait(character.FileBase, hero.SkinId));
    }
}
