using static Ostrevan.Client.ActiveHeroCollectableMetroTileButton.MessageType;

namespace Ostrevan.Client;

/// <summary>Sums up what the hero wears or knows, with a word about what could be done for it, or how the hero's story goes.</summary>
public sealed class ActiveHeroCollectableMetroTileButton : VyrnBehaviour
{
    const float IconSize = 26, ColorFade = 0.1f;

    static readonly (string Text, string Sprite, Color Color)[] messages =
    [
        ("", "", Color.Clear), ("[EQUIP_NOW]", "gear_new", Palette.Good), ("[UPGRADE_NOW]", "gear_upgrade", Palette.Good),
        ("[VAULT_FULL]", "gear_full", Palette.Bad),
    ];

    public enum MessageType { None, Equip, Upgrade, Overflow, Count }

    public Label? EquippedText { get; init; }
    public SceneObject? CalloutHolder { get; init; }
    public TWImage? CalloutIcon { get; init; }
    public Label? CalloutText { get; init; }
    public MenuNotificationIcon? NotificationIcon { get; init; }
    public MessageType ActiveMessageType { get; private set; }

    public static ActiveHeroCollectableMetroTileButton Create(string icon, string name, Action onClick)
    {
        (Label equipped, Label callout, Image sign) = (Kit.Note(""), Kit.Text("", FontSizes.Note, bold: true),
            Kit.Icon("SA_Gear[gear_new]", IconSize));
        // A second line would take the room of the name above.
        (callout.Wraps, callout.Shrinks) = (false, true);
        var message = Kit.Row(6, sign, callout);
        var tile = HubTile.Create(icon, name, Kit.Row(10, equipped, message), onClick);
        var summary = new ActiveHeroCollectableMetroTileButton
        {
            EquippedText = equipped, CalloutHolder = message, CalloutIcon = new TWImage { Image = sign }, CalloutText = callout,
            NotificationIcon = MenuNotificationIcon.OnCorner(tile),
        };
        message.GetComponent<HorizontalGroup>()!.ChildAlignment = Anchor.MiddleLeft;
        tile.Object.Add(summary.CalloutIcon);
        tile.Object.Add(summary);
        return summary;
    }

    /// <summary>Artefacts do not count.</summary>
    public void SetGearData(Member member)
    {
        if (member.GetActiveHero() is not { ActiveLoadout: { } loadout } hero) return;
        var slots = Enumerable.Range(0, (int)EquipSlotType.Artefact1).Select(slot => (EquipSlotType)slot);
        Show(slots.Select(slot => member.GetItem(loadout.GetEquippedItemResourceId(slot)) is { } worn
                ? (true, worn.IsWorthUpgrading(member))
                : (false, member.HasItemForEquipSlot(slot, loadout))),
            member.GetResourceCap(ResourceCapType.GearType) < member.Items.Count, member.GetNumNewItems(uniqueOnly: false));
    }

    /// <summary>Only slots count that the hero has already. A second copy of a spell that he knows fills none.</summary>
    public void SetSpellData(Member member)
    {
        if (member.GetActiveHero() is not { ActiveLoadout: { } loadout } hero) return;
        var slots = Enumerable.Range(0, LoadoutResource.SpellCount)
            .Where(slot => GameVariables.Inst.IsSpellSlotIndexUnlockedAtOrAboveLevel(slot, hero.Level));
        Show(slots.Select(slot => member.GetSpell(loadout.GetSpellAtEquipSlotIndex(slot)) is { } known
                ? (true, known.IsWorthUpgrading(member))
                : (false, member.NormalSpells.Exists(spell => BetterGear.FindSlot(spell, member) == slot))),
            member.GetResourceCap(ResourceCapType.Spell) < member.NormalSpells.Count, member.GetNumNewSpells(uniqueOnly: false));
    }

    /// <param name="slots">Whether each is filled, and whether something better can be had for it.</param>
    void Show(IEnumerable<(bool IsFilled, bool CanImprove)> slots, bool isVaultFull, int newOnes)
    {
        var states = slots.ToArray();
        EquippedText?.SetLocalizedText("[N_SLASH_N_EQUIPPED]", states.Count(slot => slot.IsFilled), states.Length);
        // Where it is narrow, the words beside the numbers give way.
        EquippedText?.Object.Sized(EquippedText.GetPreferred(0));
        SetMessageDisplay(isVaultFull ? Overflow : Array.Exists(states, slot => slot is (false, true))
            ? Equip : Array.Exists(states, slot => slot is (true, true)) ? Upgrade : None);
        NotificationIcon?.SetData(newOnes);
    }

    public void SetMessageDisplay(MessageType messageType)
    {
        ActiveMessageType = messageType;
        if (messageType is < None or >= Count) return;
        var (text, sprite, color) = messages[(int)messageType];
        CalloutHolder?.SetActive(text != "");
        if (text == "") return;
        CalloutIcon?.SetImageAddress(AssetAddressUtility.LocalAtlasedSpriteAddress(AssetAddressConstants.SA_GearIcons, sprite));
        if (CalloutText == null) return;
        CalloutText.SetLocalizedText(text);
        Engine.Tweens.Start(CalloutText, Tweened.Color, color, ColorFade);
    }

    // How far the hero's story is, and whether the hero is fit for the next battle.

    public ProgressBar? ProgressBar { get; init; }
    public Label? DifficultySubtitle { get; init; }
    public GearScoreRow? GearScores { get; init; }
    public VyrnButton? FightButton { get; init; }
    /// <summary>From so hard a battle on the hero had better practise first.</summary>
    public BattleChallengeDifficulty SkirmishButtonMinDifficulty { get; init; } = BattleChallengeDifficulty.Count;
    public SceneObject? SkirmishButton { get; init; }
    /// <summary>For heroes who find the story too easy.</summary>
    public SceneObject? HuntsButton { get; init; }
    public SceneObject? StoryHolder { get; init; }
    public SceneObject? StoryCompleteHolder { get; init; }

    /// <param name="highlightFightButton">Unless nothing but practice makes the hero fit for it.</param>
    public void SetStoryData(Member member, bool highlightFightButton)
    {
        var hero = member.GetActiveHero();
        SetStoryData(
            hero?.StoryQuestProgress, hero, highlightFightButton, member.CanChoose(BattleData.Type.Skirmish),
            member.HasUnlockedHunts(), difficulty: 0);
    }

    /// <inheritdoc cref="SetStoryData(Member, bool)"/>
    public void SetStoryData(QuestProgressResource? progress, HeroResource? hero, bool highlightFightButton,
        bool showSkirmishButtonIfTooDifficult, bool showHuntsButtonIfTooEasy, int difficulty)
    {
        var place = QuestProgressUtility.GetCurrentProgressData(progress);
        var isComplete = place is { QuestComplete: true };
        StoryHolder?.SetActive(!isComplete);
        StoryCompleteHolder?.SetActive(isComplete);
        FightButton?.Object.SetActive(!isComplete);
        DifficultySubtitle?.Object.SetActive(difficulty > 0);
        DifficultySubtitle?.SetLocalizedText(LocalizationCodesUtility.GetStoryDifficulty(difficulty, header: true));
        var (part, parts) = place is { ChapterIndex: >= 0 } ? (place.PartsCompletedForChapter, place.PartsForChapter) : (0, 0);
        SetProgressBar(!isComplete, part, parts);
        var enemyGearScore = place?.NextBattleData is { } battle ? MeasuredScores.OfStory(battle, hero?.Level ?? 0, difficulty) : -1;
        var hadBetterPractise = CompareGear(hero, enemyGearScore, showSkirmishButtonIfTooDifficult, showHuntsButtonIfTooEasy);
        // On the way to the fight players are shown what to put on, and what to improve. Practice brings less.
        var canGrowAtOnce = hero?.Member is { } member && BetterGear.IsAtHand(member);
        FightButton?.SetCallToAction(highlightFightButton && (!hadBetterPractise || canGrowAtOnce));
    }

    void SetProgressBar(bool isShown, int part, int parts)
    {
        if (ProgressBar == null) return;
        ProgressBar.Object.SetActive(isShown);
        ProgressBar.ProgressLocalization = ProgressBar.PartUnderWay;
        ProgressBar.Initialise(part, parts);
    }

    /// <param name="enemyGearScore">0 or less when nobody waits in this part any more.</param>
    /// <returns>Whether the hero had better practise first. Without other battles the story is the way on.</returns>
    bool CompareGear(HeroResource? hero, EnemyGear enemies, bool canPractise, bool canHunt)
    {
        var heroGearScore = hero?.GetGearScore() ?? 0;
        var enemyGearScore = enemies.GearScore;
        var hasEnemy = enemyGearScore > 0;
        GearScores?.Object.SetActive(hasEnemy);
        GearScores?.SetData(heroGearScore, enemies);
        var isTooHard = hasEnemy && (BattleChallengeDifficulty)GameVariables.GetBattleChallengeDifficulty(heroGearScore, enemyGearScore)
            >= SkirmishButtonMinDifficulty;
        var hadBetterPractise = canPractise && isTooHard;
        SkirmishButton?.SetActive(hadBetterPractise);
        HuntsButton?.SetActive(canHunt && hasEnemy && !isTooHard && hero?.IsMainHero() == false
            && GameVariables.Inst.GearScoreHuntHintMutiplier * enemyGearScore < heroGearScore);
        return hadBetterPractise;
    }
}
