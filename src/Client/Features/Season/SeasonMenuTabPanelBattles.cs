using Ostrevan.Adventure;

namespace Ostrevan.Client;

/// <summary>The two battles of a season that can be fought every day, as long as there is energy for them.</summary>
public sealed class SeasonMenuTabPanelBattles() : SeasonMenuTabPanel(SeasonMenu.TabType.Battles)
{
    const float CardWidth = 760, CardHeight = 760, PictureHeight = 152, LootHeight = 84, FightWidth = 340, HeadHeight = 88, Gap = 24;

    /// <summary>Past seasons have no energy of their own.</summary>
    const int ArchiveEnergy = 9;

    /// <summary>None for a season whose story is told in chapters.</summary>
    AdventureData? map;

    public required MetroTileDifficulty DifficultyTile { get; init; }
    public required Image EnergyIcon { get; init; }
    public required Label EnergyRemaining { get; init; }
    public required Label ResetTimer { get; init; }
    public required HeaderLoadoutItems Equipment { get; init; }
    public required BattleCard Skirmish { get; init; }
    public required BattleCard Dungeon { get; init; }

    static int Difficulty => UserPreferences.PuzzleGame.SelectedBattleDifficulty;
    bool IsArchivedVariant => ParentSeasonMenu.IsArchivedSeason;
    int Energy => IsArchivedVariant ? ArchiveEnergy : SeasonProgress.Energy;

    /// <summary>What belongs to one of the battles.</summary>
    public sealed record BattleCard(
        BattleData.Type Type, MetroTileSeasonBattleDetails Details, MetroTile Loot, VyrnButton Start, SceneObject Place);

    internal static SeasonMenuTabPanelBattles Create(Func<SeasonMenu> getMenu)
    {
        SeasonMenuTabPanelBattles page = null!;
        var difficulty = MetroTileDifficulty.Create();
        var sign = Kit.Icon("SA_MenuIcons[battle]", 44);
        var energy = Kit.Text("", FontSizes.Heading, bold: true);
        var reset = Kit.Note("");
        page = new SeasonMenuTabPanelBattles
        {
            DifficultyTile = difficulty, EnergyIcon = sign, EnergyRemaining = energy, ResetTimer = reset,
            Equipment = HeaderLoadoutItems.Create(getMenu),
            Skirmish = CreateCard(BattleData.Type.Skirmish, () => page.ButtonStartSkirmish(), () => page.ButtonLootSkirmish()),
            Dungeon = CreateCard(BattleData.Type.Dungeon, () => page.ButtonStartDungeon(), () => page.ButtonLootDungeon()),
        };
        difficulty.DifficultyCycle.OnValueChanged += _ => page.RefreshData();
        var head = Kit.Row(Gap, difficulty.Object.Growing(), sign.Object, energy.Object, Kit.Hourglass(reset));
        head.Add(Kit.Ornament("panel"));
        head.GetComponent<HorizontalGroup>()!.Padding = new Padding(28, 8);
        StateTabs.Page(page, head, page.Skirmish.Place, page.Dungeon.Place, page.Equipment.Object);
        page.Object.Add(new TableLayout(isNarrow =>
        {
            var edge = TableLayout.Edge;
            var top = StateTabs.GetTop(isNarrow);
            var left = isNarrow ? edge : (TableLayout.Width - 2 * CardWidth - Gap) / 2;
            var width = isNarrow ? TableLayout.Width - 2 * edge : CardWidth;
            var whole = isNarrow ? width : 2 * CardWidth + Gap;
            head.At(left, top, whole, HeadHeight);
            var below = top + HeadHeight + Gap / 2;
            var equipmentTop = TableLayout.Height - Gap - HubTile.WideHeight;
            page.Equipment.Object.At(left, equipmentTop, whole, HubTile.WideHeight);
            var room = equipmentTop - Gap / 2 - below;
            var height = isNarrow ? (room - Gap) / 2 : Math.Min(CardHeight, room);
            page.Skirmish.Place.At(left, below, width, height);
            page.Dungeon.Place.At(isNarrow ? left : left + width + Gap, isNarrow ? below + height + Gap : below, width, height);
        }));
        return page;
    }

    static BattleCard CreateCard(BattleData.Type type, Action start, Action loot)
    {
        var details = MetroTileSeasonBattleDetails.Create(CardWidth);
        details.MetroTile!.Object.Tall(PictureHeight);
        var tickets = MetroTile.Create(loot, 0, LootHeight);
        tickets.SetText("[LOOT_WITHOUT_FIGHT]", "");
        tickets.CostGroup!.Placed(new(1, 0.5f), new(-14, 0));
        tickets.TitleText!.Object.Parent!.Within(new(0.05f, 0.06f), new(0.74f, 0.94f));
        (tickets.TitleText.Wraps, tickets.TitleText.Shrinks) = (false, true);
        details.ChapterSelector!.ButtonDecrease!.Object.SetActive(false);
        details.ChapterSelector.ButtonIncrease!.Object.SetActive(false);
        // Only one of the two can be the next thing to do.
        var go = (VyrnButton)(type == BattleData.Type.Skirmish ? Kit.CallToAction("[FIGHT]", start) : Kit.Button("[FIGHT]", start));
        var ways = Kit.Row(12, tickets.Object.Growing(), go.Object.Sized(FightWidth, LootHeight, flexible: 0)).Tall(LootHeight);
        return new BattleCard(type, details, tickets, go, Kit.Column(12, details.Object, ways));
    }

    public override int News => IsArchivedVariant ? 0 : SeasonProgress.Energy;
    public override int[] GetEnemyIds() => [.. Skirmish.Details.GetCharacterIds(), .. Dungeon.Details.GetCharacterIds()];
    public override CharacterPreviewDetailedMenu.DetailedInitData? DescribeEnemy(int enemyId) =>
        Skirmish.Details.DescribeEnemy(enemyId) ?? Dungeon.Details.DescribeEnemy(enemyId);

    public override void BeginInit(VyrnMenu parent, VyrnMenu.MenuData? menuData, bool initComplete)
    {
        base.BeginInit(parent, menuData, initComplete: false);
        if (!SeasonData.HasAdventureData)
        {
            InitComplete();
            return;
        }
        AdventureDataManager.Get(SeasonData.AdventureId, found =>
        {
            if (!this.Exists()) return;
            map = found;
            InitComplete();
        });
    }

    public override void OnEnter()
    {
        MetroTileDifficulty.LeaveLocked(NetMember);
        base.OnEnter();
    }

    public override void RefreshState()
    {
        ShowEnergy(StateLabel, "[SEASON_BATTLES_LEFT]");
        if (IsArchivedVariant) StateLabel.Text = $"{RewardUtility.GetTextIconCode("AncientCoin")} {StateLabel.Text}";
    }

    /// <summary>In the archive the day has only so many ancient coins.</summary>
    void ShowEnergy(Label label, string text)
    {
        if (IsArchivedVariant) label.SetLocalizedText("[N_SLASH_N_STYLED]", NetMember!.AncientCoinsDailyCount, DescribeDailyCap());
        else label.SetLocalizedText(text, SeasonProgress.Energy, SeasonProgress.EnergyMax);
    }

    string DescribeDailyCap()
    {
        var variables = GameVariables.Inst.Season;
        var cap = variables.GetAncientCoinDailyCap(SeasonData.Id, NetMember!.GetDate());
        var bonus = cap - variables.AncientCoinDailyCap;
        return bonus == 0 ? cap.Localize() : TextUtility.ColorString(new Color(0, 1, 0), $"{cap} (+{bonus})");
    }

    public override void RefreshData()
    {
        var member = NetMember!;
        DifficultyTile.RefreshDifficulty(ParentSeasonMenu);
        if (IsArchivedVariant) EnergyIcon.Sprite = Kit.Sprite(AssetAddressUtility.ResourceIcon("AncientCoin"));
        ShowEnergy(EnergyRemaining, "[N_SLASH_N_STYLED]");
        Equipment.SetData(member);
        // On the last day of a season nothing comes back.
        var reset = GameVariables.GetNextDailyReset(member.LastResetDate);
        ResetTimer.Object.Parent!.SetActive(ParentSeasonMenu.IsSeasonOpen && !(reset >= ParentSeasonMenu.SeasonEnd));
        MecUtility.BeginUpdateCountdownLabel(ResetTimer, reset, member.GetDateOffset(), null, "[MORE_IN_N]");
        foreach (var card in new[] { Skirmish, Dungeon }) Refresh(card, member);
        OnAccountChanged();
        base.RefreshData();
    }

    public override void OnAccountChanged()
    {
        foreach (var card in new[] { Skirmish, Dungeon })
            card.Loot.SetCostText(new ChangeIntRemove(ResourceCache.LootTicketResourceName(card.Type), -1), NetMember);
    }

    void Refresh(BattleCard card, Member member)
    {
        var hero = member.GetActiveHero()!;
        var known = FindBattle(card.Type);
        var battle = known.Match(known.GetGearScoreDataForBattle(Difficulty, hero.Level), card.Type);
        battle.PlayerFacingDifficulty = known.PlayerFacingDifficulty;
        card.Details.SetSeasonData(ParentSeasonMenu, member, hero, battle, Difficulty, SeasonData, new MetroTile.Config
        {
            TitleText = card.Type == BattleData.Type.Dungeon ? "[DUNGEON]" : "[SKIRMISH]",
            BackgroundImageOverride = BattlePictures.AddressOf(battle, isUpright: false),
        });
        card.Details.ShowSummary(instant: true);
        card.Start.Interactable = ParentSeasonMenu.IsSeasonOpen && member.IsDifficultyUnlockedForHero(Difficulty, hero.Level);
        card.Loot.SubTitleText!.Text = FindLootDifficulty(card.Type) is >= 0 and var loot ? TicketLoot.DescribeDifficulty(loot)
            : "[LOCKED]".Localize();
        card.Loot.Button!.Interactable = ParentSeasonMenu.IsSeasonOpen;
    }

    /// <summary>-1 when there is nothing to loot.</summary>
    int FindLootDifficulty(BattleData.Type type) =>
        type == BattleData.Type.Dungeon && !NetMember!.CanLootSeasonDungeons(SeasonData, Now) ? -1
            : NetMember!.GetSeasonBattleLootDifficulty(type, SeasonData, Now);

    BattleData FindBattle(BattleData.Type type)
    {
        var now = NetMember!.GetDate();
        var draw = IsArchivedVariant ? NetMember.GetActiveHero()!.SkirmishRand : SeasonProgress.RandValue;
        return SeasonData.GetBattle(type, now, draw, map)!;
    }

    public void ButtonStartSkirmish() => ParentSeasonMenu.Send(MenuMessages.StartSeasonSkirmish, (SeasonData, Difficulty, Energy));
    public void ButtonStartDungeon() => ParentSeasonMenu.Send(MenuMessages.StartSeasonDungeon, (SeasonData, Difficulty, Energy));
    public void ButtonLootSkirmish() =>
        LootBattle(BattleData.Type.Skirmish, (room, battle, difficulty) => room.Do_Battles_LootSkirmish(battle, difficulty, Energy));
    public void ButtonLootDungeon() =>
        LootBattle(BattleData.Type.Dungeon, (room, battle, difficulty) => room.Do_Battles_LootDungeon(battle, difficulty, Energy));

    void LootBattle(
        BattleData.Type type,
        Func<ClientRoom_Season, int, int, SyncInfo<(List<ResourceChange> Found, List<ResourceChange> Levels)>> request)
    {
        var menu = ParentSeasonMenu;
        var difficulty = FindLootDifficulty(type);
        TicketLoot.Offer(NetMember!, type, difficulty, () => menu.Ask(
            (ClientRoom_Season room) => request(room, FindBattle(type).Id, difficulty), loot =>
                TicketLoot.Show(menu, loot, AssetAddressUtility.SeasonBackground(SeasonData.FileBase ?? ""))),
            besides: !IsArchivedVariant && SeasonProgress.Energy > 0 ? "[LOOT_SEASON_BATTLE]".Localize() : "");
    }
}
