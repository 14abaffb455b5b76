using SelectedBattleType = Ostrevan.PartyRoomInfo.SelectedBattleType;

namespace Ostrevan.Client;

/// <summary>The leader chooses what the party fights, how hard it is, and who may join.</summary>
public sealed partial class SelectPartyBattleMenu : VyrnMenu
{
    readonly Dictionary<SelectedBattleType, int> lastIndices = [];
    PartyBattleOffers offers = null!;
    Action? onClose;
    PartyRoomInfo party = null!;
    ClientRoom_Party? heardRoom;

    public required Toggle SkirmishBattleTypeToggle { get; init; }
    public required Toggle DungeonBattleTypeToggle { get; init; }
    public required CycleValueInt BattleCycle { get; init; }
    public required CycleValueInt DifficultyCycle { get; init; }
    public required TWImage BattleBackgroundImage { get; init; }
    public required Label BattleLabel { get; init; }
    public required Label ChapterLabel { get; init; }
    /// <summary>Tells those with several heroes whose chapters these are.</summary>
    public required Label HeroLabel { get; init; }
    public required Label DifficultyLabel { get; init; }
    public required Label DifficultyLevelLabel { get; init; }
    /// <summary>Tells what opens the harder ones, and dungeons.</summary>
    public required Label HarderLabel { get; init; }
    public required PartyVisibilityChoice Visibility { get; init; }

    public int CurrentBattleId { get; private set; }
    public int CurrentDifficulty { get; private set; }
    public SelectedBattleType CurrentBattleType { get; private set; } = SelectedBattleType.Count;

    static GameVariables Variables => GameVariables.Inst;
    List<int> Battles => CurrentBattleType == SelectedBattleType.Dungeon ? offers.Dungeons : offers.Skirmishes;

    public override void LoadData(MenuData? menuData)
    {
        var data = menuData!.As<InitData>();
        (onClose, party, offers) = (data.OnClose, data.RoomInfo, new PartyBattleOffers(NetMember!));
        (CurrentDifficulty, CurrentBattleType) = (party.Difficulty, PartyRoomInfo.GetBattleTypeForId(data.BattleId));
        Visibility.SetData(party.AllowPublic, party.AllowFriend, party.AllowKingdom, NetMember!.IsInKingdom);
        HeroLabel.Object.SetActive(NetMember.Heroes.Count > 1);
        HeroLabel.SetLocalizedText("[PARTY_CHAPTERS_OF_HERO]", NetMember.GetActiveHero()!.Name);
        if (Battles.Count == 0) CurrentBattleType = SelectedBattleType.Skirmish;
        if (Battles.Count > 0)
        {
            ShowBattles(FindFirst(data.BattleId));
            // Others come while the leader chooses, and whoever comes last in the fight grows with them.
            heardRoom = Owner!.GetCurrentRoomController<PartyRoomController>()?.PartyRoom;
            heardRoom?.OnPartyUpdated += ShowLevel;
        }
        base.LoadData(menuData);
    }

    protected override void OnDestroyed()
    {
        heardRoom?.OnPartyUpdated -= ShowLevel;
        base.OnDestroyed();
    }

    /// <summary>A menu that gives up while it loads would block all others.</summary>
    public override void OnPush()
    {
        base.OnPush();
        if (Battles.Count > 0) return;
        MessageDialog.ShowError("[ERROR_NO_BATTLES_TO_SELECT]", "[ERROR]", "[OKAY]");
        CloseMenu();
    }

    /// <summary>The battle itself, or the one of its chapter.</summary>
    int FindFirst(int battleId)
    {
        var chapter = StoryQuestDataManager.GetChapterIndexFromBattleId(battleId);
        return Math.Max(0, Battles.FindIndex(
            battle => battle == battleId || StoryQuestDataManager.GetChapterIndexFromBattleId(battle) == chapter));
    }

    public void ToggleSkirmishOn() => ChooseType(SelectedBattleType.Skirmish);
    public void ToggleDungeonOn() => ChooseType(SelectedBattleType.Dungeon);

    void ChooseType(SelectedBattleType type)
    {
        if (type == CurrentBattleType) return;
        CurrentBattleType = type;
        ShowBattles(Math.Clamp(lastIndices.GetValueOrDefault(type), 0, Math.Max(0, Battles.Count - 1)));
    }

    void ShowBattles(int index)
    {
        SkirmishBattleTypeToggle.SetWithoutNotify(CurrentBattleType == SelectedBattleType.Skirmish);
        DungeonBattleTypeToggle.SetWithoutNotify(CurrentBattleType == SelectedBattleType.Dungeon);
        DungeonBattleTypeToggle.Interactable = offers.Dungeons.Count > 0;
        BattleCycle.Init(index, Battles.Count, 0);
        CycleBattle(index);
    }

    public void CycleBattle(int index)
    {
        (lastIndices[CurrentBattleType], CurrentBattleId) = (index, Battles[index]);
        var chapter = StoryQuestDataManager.GetChapterFromBattleId(CurrentBattleId)
            ?? throw new KeyNotFoundException($"Could not get quest data for battle id {CurrentBattleId}");
        var isDungeon = CurrentBattleType == SelectedBattleType.Dungeon;
        BattleBackgroundImage.SetImageAddress(AssetAddressUtility.DungeonBackground(chapter.ChapterIndex));
        var number = chapter.ChapterIndex.ToNumeral();
        BattleLabel.SetLocalizedText(isDungeon ? LocalizationCodesUtility.GetDungeonName(chapter.Id) : "[CHAPTER_N]", number);
        ChapterLabel.Text = isDungeon ? number : "";
        LimitDifficulty();
    }

    void LimitDifficulty()
    {
        CurrentDifficulty = Math.Min(CurrentDifficulty, HighestDifficulty);
        DifficultyCycle.Init(CurrentDifficulty, HighestDifficulty + 1, 0);
        CycleDifficulty(CurrentDifficulty);
    }

    /// <summary>Until heroes have learnt everything, they get no harder ones.</summary>
    int HighestDifficulty => HasLearntEverything
        ? Math.Clamp(NetMember!.UnlockedDifficulty, Variables.DefaultDifficultyCompleted, Variables.MaxDifficulties - 1)
        : Variables.DefaultDifficultyCompleted;

    bool HasLearntEverything => NetMember!.GetActiveHero()!.Level >= Variables.MaxHeroLevel;

    string DescribeHarder(int difficulty)
    {
        if (difficulty < HighestDifficulty || difficulty == Variables.MaxDifficulties - 1) return "";
        if (!HasLearntEverything) return "[DIFFICULTY_LOCKED_HARDER]".Localize(Variables.MaxHeroLevel);
        // The first of the harder ones has to be won without a party.
        var missing = Math.Max(difficulty, Variables.BaseDifficultyCount);
        var reason = missing > HighestDifficulty ? "[DIFFICULTY_HARDER_AFTER_N_ALONE]" : "[DIFFICULTY_HARDER_AFTER_N]";
        return reason.Localize((missing - Variables.DifficultyNumberOffset).ToNumeral());
    }

    /// <summary>Whoever goes there alone follows the furthest of their heroes, a party its leader's own.</summary>
    string DescribeDungeons() => offers.Dungeons.Count > 0 ? "" : "[PARTY_DUNGEONS_AFTER]".Localize(1.ToNumeral());

    public void CycleDifficulty(int difficulty)
    {
        CurrentDifficulty = difficulty;
        DifficultyLabel.SetLocalizedText(
            LocalizationCodesUtility.GetDifficulty(difficulty), (difficulty - Variables.DifficultyNumberOffset).ToNumeral());
        HarderLabel.Text = string.Join('\n', new[] { DescribeHarder(difficulty), DescribeDungeons() }.Where(text => text != ""));
        ShowLevel();
    }

    void ShowLevel() => DifficultyLevelLabel.Text = PartyTexts.DescribeLevel(party, CurrentBattleId, CurrentDifficulty);

    public void ButtonChoose()
    {
        var (allowFriend, allowKingdom, isPublic) = Visibility.Flags;
        Ask((ClientRoom_Party room) => room.Do_BattleChange(CurrentBattleId, CurrentDifficulty, isPublic, allowFriend, allowKingdom),
            _ => CloseMenu());
    }

    public override void CloseMenu()
    {
        base.CloseMenu();
        onClose?.Invoke();
        onClose = null;
    }

    /// <param name="battleId">To begin with.</param>
    public sealed class InitData(int battleId, PartyRoomInfo roomInfo, Action onClose) : MenuData
    {
        public int BattleId { get; } = battleId;
        public PartyRoomInfo RoomInfo { get; } = roomInfo;
        public Action OnClose { get; } = onClose;
    }
}
