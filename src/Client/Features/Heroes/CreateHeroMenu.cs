namespace Ostrevan.Client;

/// <summary>Here a player chooses what a new hero is: first the profession, then the figure. The name comes after that.</summary>
public sealed partial class CreateHeroMenu : HeroMenu, IListSource
{
    const float FlavorDelay = 2.5f;

    TaskHandle flavorTextUpdate;
    /// <summary>The hero who would come.</summary>
    CharacterDataProgress newcomer = null!;

    public required Label HeaderText { get; init; }
    public required Label ProfessionLabel { get; init; }
    public required Label ProfessionDetails { get; init; }
    /// <summary>What others say about the profession, after a while.</summary>
    public required Label FlavorText { get; init; }
    public required CanvasGroupController FlavorTextGroup { get; init; }
    public required ListView ProfessionScroller { get; init; }
    public required ToggleGroup ProfessionToggleGroup { get; init; }
    public required SelectProfessionGroup SelectCharacterInProfessionGroup { get; init; }
    public required TWImage ProfessionImage { get; init; }
    public required StartingSpell[] Spells { get; init; }
    public required StartingSpell ClassGem { get; init; }
    public required DifficultyRating DifficultyRatingDetails { get; init; }

    /// <summary>Released characters by their profession, in the order of the catalogue.</summary>
    public Dictionary<ProfessionType, List<CharacterData>> CharactersByProfession { get; } = [];
    /// <summary>By their names.</summary>
    public ProfessionType[] AvailableProfessions { get; private set; } = [];
    public ProfessionType CurrentProfession { get; private set; } = ProfessionType.None;
    /// <summary>The first or the second figure. Whoever looks at another profession sees the same one there.</summary>
    public int CurrentCharacterIdChoiceIndex { get; private set; }
    public HeroData NewHero { get; private set; } = new();

    public override int DetailsCharacterId => NewHero.CharacterId;

    bool HasHero => NetMember?.GetActiveHero() != null;

    public override void LoadData(MenuData? menuData)
    {
        FindCharacters(NetMember!.GetDate());
        HeaderText.SetLocalizedText(HasHero ? "[CHOOSE_A_NEW_HERO_HEADER]" : "[CHOOSE_YOUR_STARTING_HERO_HEADER]");
        CloseButton!.Object.SetActive(HasHero);
        SelectCharacterInProfessionGroup.OnSelectRequest = button =>
        {
            CurrentCharacterIdChoiceIndex =
                CharactersByProfession[CurrentProfession].FindIndex(character => character.Id == button.CharacterId);
            ShowChosenCharacter();
        };
        ProfessionScroller.CellCreated += cell =>
        {
            var button = (SelectProfessionButton)cell;
            button.Toggle.Group = ProfessionToggleGroup;
            button.OnSelectRequest = chosen => SetProfession(chosen.Profession);
        };
        base.LoadData(menuData);
    }

    public override void OnPush()
    {
        SetProfession(GetRandomProfession());
        ProfessionScroller.StartIndex = Array.IndexOf(AvailableProfessions, CurrentProfession);
        ProfessionScroller.Source = this;
        MecUtility.DoActionWhenFalse(this, () => InputBlocked, () =>
            Engine.Tasks.Start(ContentDownload.TellNewcomerAsync(ClientAssetManager.Inst), under: Object));
        base.OnPush();
    }

    /// <summary>Without a hero there is no way back.</summary>
    public override bool OnControllerEvent(string message, object? data)
    {
        if (message == ControllerEvent_Back && !InputBlocked && !HasHero) return true;
        if (InputBlocked) return base.OnControllerEvent(message, data);
        switch (message)
        {
            case ControllerEvent_Start: CreateHeroEvent(); return true;
            case ControllerEvent_BumperLeft: IncrementProfessionType(-1); return true;
            case ControllerEvent_BumperRight: IncrementProfessionType(1); return true;
            case ControllerEvent_ButtonDown
                when data is InputActionEvent { Action: InputAction.NorthButton }: ButtonShowHeroPreview(); return true;
            case ControllerEvent_ButtonDown
                when data is InputActionEvent { Action: InputAction.WestButton }: ChooseNextCharacter(); return true;
            default: return base.OnControllerEvent(message, data);
        }
    }

    public void CreateHeroEvent() =>
        MenuSystem.BeginPushChildMenu(MenuSystem.LayerType.Popup, NameHeroMenu.Address, new NameHeroMenu.InitData(NewHero, OnHeroCreated));

    public override void ButtonShowHeroPreview() =>
        MenuSystem.BeginOpenMenu(MenuSystem.LayerType.Popup, AssetAddressConstants.Menu_CharacterPreview_Detailed,
            new CharacterPreviewDetailedMenu.DetailedInitData(newcomer));

    public void SetProfession(ProfessionType profession)
    {
        if (profession == CurrentProfession || !CharactersByProfession.ContainsKey(profession)) return;
        CurrentProfession = profession;
        ProfessionImage.SetImageAddress(AssetAddressUtility.ProfessionIcon(profession));
        ProfessionDetails.SetLocalizedText($"[PROFESSION_{(int)profession:000}_DETAILS]");
        foreach (var cell in ProfessionScroller.ActiveCells)
            ((SelectProfessionButton)cell).Toggle.SetIsOnWithoutNotify(((SelectProfessionButton)cell).Profession == profession);
        ShowChosenCharacter();
        flavorTextUpdate = Engine.Tasks.StartSingle(ShowFlavorAsync(profession), flavorTextUpdate, under: Object);
    }

    public void IncrementProfessionType(int step)
    {
        var count = AvailableProfessions.Length;
        if (count == 0) return;
        var next = (count + Array.IndexOf(AvailableProfessions, CurrentProfession) + step) % count;
        ProfessionScroller.BringIntoView(next, seconds: 0);
        SetProfession(AvailableProfessions[next]);
    }

    public int GetNumberOfCells(ListView list) => AvailableProfessions.Length;
    public float GetCellViewSize(ListView list, int dataIndex) => SelectProfessionButton.Height;

    public ListCell GetCellView(ListView list, int dataIndex, int cellIndex)
    {
        var button = list.TakeCell(SelectProfessionButton.Template);
        button.SetData(AvailableProfessions[dataIndex], AvailableProfessions[dataIndex] == CurrentProfession);
        return button;
    }

    void FindCharacters(long date)
    {
        CharactersByProfession.Clear();
        foreach (var character in CharacterDataManager.GetAllPlayerCharacterData() ?? [])
        {
            if (date < character.ReleaseDate || character.Profession == ProfessionType.None) continue;
            if (!ClientAssetManager.Inst.DoesAssetExist<Template>(AssetAddressUtility.CharacterPrefab(character.FileBase))) continue;
            if (!CharactersByProfession.TryGetValue(character.Profession, out var characters))
                CharactersByProfession[character.Profession] = characters = [];
            characters.Add(character);
        }
        AvailableProfessions = [.. CharactersByProfession.Keys.OrderBy(
            profession => $"[PROFESSION_{(int)profession:000}_HEADER]".Localize(), LocalizationManager.Alphabet)];
    }

    ProfessionType GetRandomProfession()
    {
        var wanted = GameVariables.Inst.CreateHeroRandomStartProfessions;
        var start = Random.Shared.Next(wanted.Length);
        return wanted.Skip(start).Concat(wanted.Take(start)).FirstOrDefault(AvailableProfessions.Contains, AvailableProfessions[0]);
    }

    void ChooseNextCharacter()
    {
        if (SelectCharacterInProfessionGroup.UpdateControllerCallouts() is { } next) next.Toggle.IsOn = true;
    }

    void ShowChosenCharacter()
    {
        var characters = CharactersByProfession[CurrentProfession];
        var character = characters[Math.Min(CurrentCharacterIdChoiceIndex, characters.Count - 1)];
        NewHero.CharacterId = character.Id;
        ProfessionLabel.SetLocalizedText(character.Name());
        SelectCharacterInProfessionGroup.SetData(characters, character.Id);
        RefreshCharacterPreview();
        newcomer = NetMember!.CreateNewcomer(character);
        SpellDataProgress[] spells = [.. newcomer.Spells!.OrderBy(static spell => spell.SpellData!.IsUltimateSpell)];
        if (spells.Length != Spells.Length)
            throw new InvalidOperationException($"{character.FileBase} begins with {spells.Length} spells in place of {Spells.Length}.");
        for (var i = 0; i < spells.Length; i++) Spells[i].SetData(spells[i], newcomer.CurrentStats);
        var gem = spells[^1].SpellData!.GetUltimateGemType();
        ClassGem.Object.SetActive(gem >= 0);
        if (gem >= 0) ClassGem.SetGem(gem);
        DifficultyRatingDetails.SetData(character.Difficulty);
    }

    IEnumerator<Wait> ShowFlavorAsync(ProfessionType profession)
    {
        FlavorTextGroup.SetAlpha(0);
        yield return Wait.Seconds(FlavorDelay);
        FlavorText.SetLocalizedText($"[PROFESSION_{(int)profession:000}_FLAVOR]");
        FlavorTextGroup.BeginFade(0, 1, 0.5f);
    }

    void OnHeroCreated()
    {
        if (IsClosing) return;
        IsClosing = true;
        if (NetMember?.Heroes.Count > 1) CloseToNextHeroSwapSafeMenu();
        else StructureController.BeginReturnToAnchorMenuWithLoadingScreen(AnchorTabType.Count, AssetAddressConstants.Menu_LoadingScreen,
            new LoadingMenu.InitData(AssetAddressUtility.EnvironmentRenders(StructureController.GetCurrentEnvironmentId())));
    }

    bool IsClosing { get; set; }

    /// <summary>The hero that is being made, from the choice of a profession to the name.</summary>
    public sealed class HeroData
    {
        public string Name { get; set; } = "";
        public int CharacterId { get; set; } = -1;
        /// <summary>For developers.</summary>
        public bool IgnoreReleaseDate { get; set; }
    }
}
