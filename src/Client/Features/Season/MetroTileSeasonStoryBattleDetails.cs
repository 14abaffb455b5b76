namespace Ostrevan.Client;

/// <summary>The invitation to the next part of a season's story: what it is, what it brings, and how hard it is.</summary>
public sealed class MetroTileSeasonStoryBattleDetails : VyrnBehaviour
{
    const float ActionHeight = 76;

    public required Label Chapter { get; init; }
    public required Label Title { get; init; }

    /// <summary>Also counts down to what opens next, and names something better that has been won.</summary>
    public required Label HelpText { get; init; }
    public required Label Rewards { get; init; }
    public required GearScoreRow GearScores { get; init; }
    public required TWButton ActionButton { get; init; }
    /// <summary>Leads to what the hero wears, or to something new that is better at once.</summary>
    public required Button GearButton { get; init; }
    public required PrebattlePhobiaPromptDisplay PhobiaWarningDisplay { get; init; }

    /// <summary>What the gear's button leads to before a battle; none when that shows all that the hero has.</summary>
    public ICollectable? Better { get; private set; }

    public static MetroTileSeasonStoryBattleDetails Create(Action onGo, Action onGear, Action onSpells)
    {
        var chapter = Kit.Text("", FontSizes.Note, Palette.QuietInk, alignment: Anchor.MiddleCenter);
        var title = Kit.Heading("", Palette.Ink);
        var help = Kit.Text("", color: Palette.Ink, alignment: Anchor.MiddleCenter);
        var rewards = Kit.Text("", color: Palette.Ink, bold: true, alignment: Anchor.MiddleCenter);
        var tile = new MetroTileSeasonStoryBattleDetails
        {
            Chapter = chapter, Title = title, HelpText = help, Rewards = rewards, GearScores = GearScoreRow.Create(),
            ActionButton = TWButton.On(Kit.CallToAction("", onGo)), GearButton = Kit.IconButton("SA_Hub[gear]", onGear),
            PhobiaWarningDisplay = PrebattlePhobiaPromptDisplay.Create(),
        };
        var scores = Kit.Inset(tile.GearScores.Object);
        Kit.Parchment(
            chapter.Object, title.Object, help.Object.Growing(), rewards.Object, scores,
            Kit.Row(12, tile.GearButton.Object, Kit.IconButton("SA_Resources[spell]", onSpells).Object,
            tile.ActionButton.Object.Growing()).Tall(ActionHeight), tile.PhobiaWarningDisplay.ContentArea).Add(tile);
        return tile;
    }

    public void SetText(string chapter, string title, string help) => (Chapter.Text, Title.Text, HelpText.Text) = (chapter, title, help);

    public void SetRewards(IEnumerable<ResourceChange> rewards)
    {
        var promised = RewardUtility.GetDisplayResourceChangeRewards(RewardUtility.GetConsolidatedResourceChanges(rewards))
            .Where(reward => reward is not ChangeExperienceAdd).ToArray();
        var counted = promised.Where(reward => RewardUtility.GetDisplayResourceRewards(reward) != "").ToArray();
        Rewards.Object.SetActive(counted.Length > 0);
        if (counted.Length == 0) return;
        // The last words stay on one line.
        var more = counted.Length < promised.Length ? " " + "[AND_MORE]".Localize().Replace(' ', '\u00A0') : "";
        Rewards.SetLocalizedText("[SEASON_BRINGS]", RewardUtility.GetDisplayResourceRewards(counted, iconFirst: true) + more);
    }

    /// <summary>How hard the next battle is, and whether there is something in it that the player may fear.</summary>
    /// <param name="battle">None when no battle is next.</param>
    public void SetBattle(VyrnMenu owner, BattleData? battle, int difficulty = 0)
    {
        PhobiaWarningDisplay.SetData(owner, battle);
        GearScores.Transform.Parent!.Object.SetActive(battle != null);
        var member = owner.NetMember!;
        if (battle != null && member.GetActiveHero() is { } hero)
            GearScores.SetData(hero.GetGearScore(), MeasuredScores.OfStory(battle, hero.Level, difficulty));
        // First something better is put on, or improved, and then the hero fights.
        Better = battle == null ? null : BetterGear.FindForBattle(member, GearScores.EnemyGearScore.Difficulty);
        owner.ShowNextStep(GearButton, ActionButton.Button!, isFirstDue: Better != null);
        if (Better != null) HelpText.SetLocalizedText(BetterGear.GetOffer(Better, member), Better.GetName().Localize());
    }

    /// <param name="text">Empty when there is nothing to do.</param>
    public void SetAction(string text, params string[] arguments)
    {
        ActionButton.Object.SetActive(text != "");
        if (text != "") ActionButton.SetText(text, arguments);
    }

    public void SetStoryComplete(VyrnMenu owner)
    {
        SetText("[STORY]".Localize(), "[STORY_COMPLETE_HEADER]".Localize(), "[SEASON_STORY_COMPLETE_BUTTON_DESCRITPION]".Localize());
        SetRewards([]);
        SetBattle(owner, null);
        SetAction("");
    }
}
