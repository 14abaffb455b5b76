using System.Numerics;
using Ostrevan.Client.Conversation;
using static Ostrevan.Client.MenuCharacterPortrait;

namespace Ostrevan.Client;

/// <summary>Plays a conversation: one entry after the other, with the answers that the player chooses.</summary>
public partial class ConversationMenu : VyrnMenu
{
    /// <summary>Stands for the player's hero in scripts.</summary>
    public const string ActiveHeroReference = "%ActiveHero%";

    /// <summary>What is played in place of a conversation that is missing.</summary>
    const int MissingConversation = 800000;

    /// <summary>At least, before an answer can be given; more for a hand that has rested there since the line before.</summary>
    const double SecondsToRead = 0.7, SecondsToNotice = 2;

    const float SecondsOfClosingWord = 2;

    /// <summary>Until then they may still move.</summary>
    const float SecondsToShowAnswers = 0.4f;

    ConversationScript script = new(MissingConversation, "");
    ConversationStage? stage;
    ConversationBackdrop? backdrop;
    InitData start = new();
    /// <summary>None for something that is no conversation.</summary>
    Action<ConversationMenu, ConversationCompleteData>? onEnd;
    string heroName = "", heroFileBase = "";
    int heroSkin = -1;
    double openTime, askedAt;
    (Vector2?, double) handBefore;
    bool isAnswering;
    readonly Dictionary<string, Sprite?> portraits = [];

    public required ConversationPanels Panels { get; init; }
    public required ConversationPace Pace { get; init; }
    public required ConversationCaptions Captions { get; init; }
    public required RectTransform Portrait3dAreaTransform { get; init; }

    public int CurrentIndex { get; private set; } = -1;
    public int DisplayedIndex { get; private set; } = -1;
    public Dictionary<string, int> StandingInfluences { get; } = [];
    public Dictionary<string, string>? AddedLocalizationEntries { get; private set; }
    public int DialogueId { get; private set; } = MissingConversation;
    /// <summary>In whole seconds.</summary>
    public int TimePlayed { get; private set; }
    public bool Skipped { get; private set; }
    public bool IsEnding { get; private set; }
    /// <summary>Figures speak on the stage, and not portraits on their panels.</summary>
    public bool Show3dConversations { get; private set; }

    public bool CanSkipConversation => start.CanSkipConversation;
    public bool CanAutoAdvanceConversation => CanSkipConversation && GameVariables.Inst.Conversation.ShouldEnableAutoAdvanceFeature;

    internal BaseData? Current => script[CurrentIndex];
    internal bool IsLastEntry => CurrentIndex >= script.Data.Count - 1;

    public bool IsDecisionOption() => Current is DecisionData;
    public bool IsCurrentSpeechPanelRunning() => !Panels.Current.IsTextWriterFinished();

    /// <summary>When the game goes on elsewhere.</summary>
    internal static void CloseCurrent()
    {
        if (MenuSystem.Get(MenuSystem.LayerType.Primary)?.TryGetMenu<ConversationMenu>(out var talk) == true) talk.CloseMenu();
    }

    // Everything is there before the first word.

    int pendingLoads;

    public override void LoadData(MenuData? menuData)
    {
        start = menuData?.As<InitData>() ?? start;
        if (ConversationData.IsInIdRange(start.Id))
        {
            onEnd = start.OnEnd;
            if (ClientAssetManager.Inst.DoesAssetExist<TextAsset>($"Conversations/{start.Id}.json")) DialogueId = start.Id;
        }
        // Who left it would only come back to its first line.
        BlockControllerBackButton |= !start.CanSkipConversation;
        Show3dConversations = (GameVariables.Inst.Features.ConversationsForceMode ?? UserPreferences.Settings.Conversation3dEnabled)
            && !start.Force2dConversations;
        var hero = NetMember?.GetActiveHero();
        var character = DataManager<CharacterData>.Get(
            start.OverrideHeroCharacterId >= 0 ? start.OverrideHeroCharacterId : hero?.CharacterId ?? -1);
        heroName = start.OverrideHeroName != "" ? start.OverrideHeroName : hero?.Name ?? "";
        heroFileBase = character?.FileBase ?? "";
        heroSkin = start.OverrideHeroCharacterId >= 0 ? start.OverrideHeroSkinId : hero?.SkinId ?? -1;
        script = new ConversationScript(DialogueId, $"{character?.Gender}".ToUpperInvariant());

        pendingLoads = 1;
        Panels.Begin(Show3dConversations);
        Pace.Begin(this);
        Captions.Begin(Show3dConversations);
        LoadTexts();
        BeginLoad<Template>(
            AssetAddressConstants.CharacterPortrait3D,
            portrait => stage = new ConversationStage(Portrait3dAreaTransform, portrait!, heroFileBase));
        BeginLoad<Template>("PF_SpeechChoice", choice => Panels.OfferChoices(() =>
        {
            var cell = choice!.Instantiate().GetComponent<SpeechChoiceCellView>()!;
            cell.OnClicked += OnSpeechChoiceClicked;
            return cell;
        }));
        BeginLoad<Template>("PF_ConversationCamera", camera =>
        {
            backdrop = new ConversationBackdrop(this, camera!);
            pendingLoads++;
            ClientAssetManager.Inst.BeginLoadTextAsset($"Conversations/{DialogueId}.json", OnConversationDataLoaded);
        });
        OnLoaded();
    }

    void BeginLoad<T>(string address, Action<T?> onLoaded) where T : EngineObject
    {
        pendingLoads++;
        ClientAssetManager.Inst.BeginLoadAsset<T>(address, asset =>
        {
            onLoaded(asset);
            OnLoaded();
        }, this);
    }

    void OnLoaded()
    {
        if (--pendingLoads == 0 && this.Exists()) OnDataLoaded();
    }

    void LoadTexts()
    {
        var texts = "Conv_" + DialogueId;
        if (!ClientAssetManager.Inst.DoesAssetExist<TextAsset>(LocalizationManager.Inst!.GetLocalizationFileAddress(texts))) return;
        pendingLoads++;
        LocalizationManager.Inst.BeginLoadAddiontalLocalization(texts, entries =>
        {
            AddedLocalizationEntries = entries;
            OnLoaded();
        });
    }

    void OnConversationDataLoaded(string json)
    {
        script.Read(json);
        ClientAssetManager.Inst.UnloadLoadedAsset($"Conversations/{DialogueId}.json");
        // The game may have been closed meanwhile.
        if (!this.Exists()) return;
        foreach (var fileBase in FindCharacters())
        {
            if (!Show3dConversations)
            {
                BeginLoad<Sprite>(PortraitOf(fileBase), portrait => portraits[fileBase] = portrait);
                continue;
            }
            pendingLoads++;
            stage!.Load(fileBase, NetMember?.GetActiveHero(), OnLoaded);
        }
        backdrop!.Load(
            script.EnvironmentId >= 0 ? script.EnvironmentId : start.EnvironmentId, start.SkipOpeningCameraBlend, OnLoaded);
    }

    /// <summary>Heroes are seen in what they wear.</summary>
    string PortraitOf(string fileBase) =>
        AssetAddressUtility.ConversationPortrait(fileBase, fileBase == heroFileBase ? heroSkin : -1);

    IEnumerable<string> FindCharacters() =>
        script.Data.OfType<SpeakerData>().SelectMany(entry => new[] { entry.Character ?? "", entry.Listener })
            .Where(name => name is not ("" or "None")).Select(stage!.Resolve).Distinct();

    // From entry to entry.

    /// <summary>The next line, or all of the present one while it is still typed.</summary>
    public void DoAction() => DoAction(stopOnTextSkip: true);

    public void DoAction(bool stopOnTextSkip)
    {
        Pace.StopTrial();
        if (IsEnding) CloseMenu();
        else if (stopOnTextSkip && Panels.Current.SkipTextFadeIn()) stage?.StopTalking();
        else if (!IsDecisionOption()) Advance();
    }

    internal void Advance() => SetNextData((Current as IConversationAction)?.Action);

    void SetNextData(ActionData? action)
    {
        if (IsEnding) return;
        Pace.StopAutoAdvanceConversation();
        CurrentIndex = action is { GoToLine: >= 0 and var line } ? line : CurrentIndex + 1;
        if (CurrentIndex >= script.Data.Count) EndConversation();
        else Show(Current);
    }

    void Show(BaseData? entry)
    {
        var shown = script[DisplayedIndex];
        var continues = shown is SpeakerData { Character: var before } && entry is SpeakerData { Character: var now } && before == now
            && DisplayedIndex + 1 >= CurrentIndex;
        if (!continues || Show3dConversations)
        {
            if (!continues) Panels.Leave(shown, entry);
            stage?.StopTalking();
            if (entry is SpeakerData speaker) ShowSpeaker(speaker, isNew: !continues, isInstant: shown is SpeakerData);
            else
            {
                stage?.Clear();
                Panels.EstablishingShot.Fade.Enter();
            }
        }
        switch (entry)
        {
            case EstablishingShotData shot: Panels.EstablishingShot.SetText(script.KeyOf(shot.Text)); break;
            case SpeechData speech: Say(speech); break;
            case DecisionData decision: Ask(decision, fade: continues); break;
        }
        ApplyStandingAction((entry as SpeechData)?.Action);
        DisplayedIndex = CurrentIndex;
        Pace.OnShown(entry);
    }

    void ShowSpeaker(SpeakerData entry, bool isNew, bool isInstant)
    {
        var panel = Panels.Choose(entry);
        var fileBase = stage!.Resolve(entry.Character!);
        var (name, type) = entry.Character == ActiveHeroReference
            ? (heroName, CharacterType.Hero) : ($"[{entry.Character!.ToUpperInvariant()}_NAME]", CharacterType.NPC);
        if (!Show3dConversations)
        {
            panel.SetCharacter(name, fileBase, type, portraits.GetValueOrDefault(fileBase));
            panel.Fade.Enter();
            return;
        }
        panel.SetCharacterBannerOnly(name, fileBase, type);
        panel.SetNameBaseOrientation(stage.Place(entry));
        panel.Fade.Enter(isInstant);
        panel.TriggerNameBaseTransition(skip: !isNew);
    }

    void Say(SpeechData speech)
    {
        stage!.StartTalking();
        var text = speech.OverrideLocalisedText != "" ? speech.OverrideLocalisedText : script.KeyOf(speech.Text);
        Panels.Current.SetSpeech(text, stage.StopTalking, Show3dConversations ? stage.GetEffects(speech) : [stage.GetVoice(speech)]);
        Captions.Tell(speech, stage);
    }

    void Ask(DecisionData decision, bool fade)
    {
        askedAt = Engine.Clock.Time;
        handBefore = FindHand();
        Panels.Current.SetChoices(
            script.KeyOf(decision.Text),
            [.. decision.Choices.Select(choice =>
                new SpeechChoice(choice.FileBase, script.KeyOf(choice.Text), choice.Available = IsAvailable(choice)))],
            fade);
        MecUtility.DoActionAfterDelay(this, SecondsToShowAnswers, () =>
        {
            if (Engine.VirtualMouse.IsEnabled && !isAnswering && Current == decision)
                ControllerManager.Inst?.LeadTo(this, () => Panels.Current.FirstAnswer);
        });
    }

    bool IsAvailable(DecisionData.ChoiceData choice) =>
        choice.StandingCharacter == "" || NetMember?.GetActiveHero()?.GetNpcStanding(choice.StandingCharacter) >= choice.StandingRequired;

    /// <summary>An answer may appear where the player is pressing to go on, and goes on doing so.</summary>
    void OnSpeechChoiceClicked(SpeechChoiceCellView cell)
    {
        var seconds = Engine.Clock.Time - askedAt;
        if (seconds < SecondsToRead) askedAt = Engine.Clock.Time;
        else if (seconds >= SecondsToNotice || FindHand() != handBefore) OnChoiceOptionSelected(cell.DataIndex, clampChoice: false);
    }

    /// <summary>Where it points, and when it last moved on. Where a gamepad's pointer lies tells nothing: the game leads it, too.</summary>
    (Vector2? Pointer, double MovedOnAt) FindHand() =>
        (Engine.VirtualMouse.IsEnabled ? null : Engine.Events.Mouse.Position, Engine.Navigator.MovedOnAt);

    /// <param name="clampChoice">Takes the nearest answer for an index that has none.</param>
    public void OnChoiceOptionSelected(int choiceIndex, bool clampChoice)
    {
        if (isAnswering || Current is not DecisionData { Choices: { Count: > 0 } choices }) return;
        if (clampChoice) choiceIndex = Math.Clamp(choiceIndex, 0, choices.Count - 1);
        if (choiceIndex < 0 || choiceIndex >= choices.Count) return;
        isAnswering = true;
        OnAnswered(CurrentIndex, choiceIndex);
        var answer = HoldInput();
        Panels.Current.OnChoiceSelected(choiceIndex, () =>
        {
            isAnswering = false;
            answer.Dispose();
            OnEvent(choices[choiceIndex].Action?.Event);
            ApplyStandingAction(choices[choiceIndex].Action);
            SetNextData(choices[choiceIndex].Action);
        });
    }

    protected virtual void OnAnswered(int line, int choice) { }

    /// <param name="name">What the chosen answer sets off, besides the next line.</param>
    protected virtual void OnEvent(string? name) { }

    /// <summary>Whether the player has to answer here even if they skip.</summary>
    protected virtual bool StopsSkipping(BaseData? entry) => false;

    void ApplyStandingAction(ActionData? action)
    {
        if (action is { StandingCharacter: not "" and var name })
            StandingInfluences[name] = StandingInfluences.GetValueOrDefault(name) + action.StandingGiven;
    }

    /// <summary>Passes over all that is left but a closing word about the scene, which goes by itself. What the lines would have
    /// changed, they change.</summary>
    public void SkipAction()
    {
        if (InputBlocked || IsEnding) return;
        Pace.StopTrial();
        Skipped = true;
        var last = script.Data.Count - 1;
        var next = CurrentIndex + 1;
        while (next <= last && !(next == last && script[next] is EstablishingShotData) && !StopsSkipping(script[next]))
        {
            var action = (script[next] as SpeechData)?.Action;
            ApplyStandingAction(action);
            next = action?.GoToLine > next ? action.GoToLine : next + 1;
        }
        CurrentIndex = next - 1;
        SetNextData(null);
        if (Current is EstablishingShotData) MecUtility.DoActionAfterDelay(this, SecondsOfClosingWord, Advance);
    }

    void EndConversation()
    {
        TimePlayed = (int)Math.Round(Engine.Clock.RealTime - openTime);
        IsEnding = true;
        Pace.Stop();
        MenuEnvironmentController.BeginCameraTransition();
        if (onEnd == null) SendBackButtonEvent();
        else if (IsTrial) CloseMenu();
        else TellEnd();
    }

    /// <summary>Developers come back to their menu when this one has gone.</summary>
    static bool IsTrial => ConversationManager.Inst is { IsFromCheatMenu: true };

    void TellEnd() => onEnd?.Invoke(this, new ConversationCompleteData(StandingInfluences, DialogueId, TimePlayed, Skipped));

    public override bool OnControllerEvent(string message, object? data)
    {
        if (message == MenuEvent_OnPushComplete && DisplayedIndex < 0)
        {
            openTime = Engine.Clock.RealTime;
            script.FixConversationLengths(key => LocalizationManager.GetTextNonParams(key));
            SetNextData(null);
        }
        if (message == ControllerEvent_ButtonDown && data is InputActionEvent { Action: var button } && Pace.Press(button)) return true;
        return base.OnControllerEvent(message, data);
    }

    public override void OnPop()
    {
        stage?.Clear();
        base.OnPop();
    }

    protected override void OnDestroyed()
    {
        stage?.Remove();
        backdrop?.Remove();
        if (AddedLocalizationEntries != null) LocalizationManager.Inst?.UnloadLocalization(AddedLocalizationEntries);
        if (IsTrial) TellEnd();
        base.OnDestroyed();
    }
}
