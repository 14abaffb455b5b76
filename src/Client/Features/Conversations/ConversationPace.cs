using System.Numerics;
using Ostrevan.Client.Conversation;

namespace Ostrevan.Client;

/// <summary>Tells when a conversation can go on, and lets it go on by itself.</summary>
public sealed class ConversationPace : VyrnBehaviour
{
    const float TimeBeforeShowingContinue = 5, TimeBeforeEnd = 5, FadeOutRate = 0.05f, TrialSeconds = 1;
    static readonly Vector2 roundSign = new(-26, 0), besideText = new(-165, -12);

    ConversationMenu menu = null!;
    TaskHandle showContinueTextHandle, autoAdvanceHandle;

    public required Button ButtonSettings { get; init; }
    public required Button ButtonSkip { get; init; }
    public required Toggle AutoAdvanceToggle { get; init; }
    public required CanvasGroupController ActionTextGroup { get; init; }
    public required CanvasGroupController NextButtonGroup { get; init; }
    public required Localize TextAction { get; init; }
    public required SceneObject DoneImageIcon { get; init; }
    public required SceneObject NextImageIcon { get; init; }

    /// <summary>Round the sign, or left of the text, which would be hidden in any language.</summary>
    public required RectTransform PointerPlace { get; init; }

    /// <summary>A text in 2D, a sign in 3D.</summary>
    CanvasGroupController Indicator => menu.Show3dConversations ? NextButtonGroup : ActionTextGroup;

    static GameVariables.ConversationVariables Variables => GameVariables.Inst.Conversation;

    public void Begin(ConversationMenu owner)
    {
        menu = owner;
        PointerPlace.AnchoredPosition = menu.Show3dConversations ? roundSign : besideText;
        ActionTextGroup.SetAlpha(0);
        NextButtonGroup.SetAlpha(0);
        AutoAdvanceToggle.SetWithoutNotify(UserPreferences.Settings.ConversationAutoAdvanceEnabled);
        ShowButtons(skip: menu.CanSkipConversation, autoAdvance: menu.CanAutoAdvanceConversation);
    }

    void ShowButtons(bool skip, bool autoAdvance)
    {
        ButtonSkip.Object.SetActive(skip);
        AutoAdvanceToggle.Object.SetActive(autoAdvance);
    }

    internal void OnShown(BaseData? entry)
    {
        switch (entry)
        {
            case null: break;
            case DecisionData:
                ShowButtons(skip: false, autoAdvance: false);
                showContinueTextHandle.Kill();
                if (menu.Show3dConversations && !IsTrialRunning) NextButtonGroup.BeginFadeOutByRate(FadeOutRate);
                else ShowContinue(menu.Panels.Current.AnswerHint, entry);
                break;
            default:
                ShowButtons(skip: menu is { CanSkipConversation: true, IsLastEntry: false }, autoAdvance: menu.CanAutoAdvanceConversation);
                ShowContinue(menu.IsLastEntry ? "[CONV_END]" : "[CONV_CONTINUE]", entry);
                break;
        }
    }

    void ShowContinue(string text, BaseData entry)
    {
        showContinueTextHandle.Kill();
        showContinueTextHandle = Engine.Tasks.Start(DisplayContinueTextWithTimer(text, entry), under: Object);
    }

    IEnumerator<Wait> DisplayContinueTextWithTimer(string text, BaseData entry)
    {
        if (Indicator.Alpha > 0) yield return Wait.For(Indicator.BeginFadeOutByRate(FadeOutRate));
        TextAction.UpdateLocaliation(text);
        if (entry is EstablishingShotData) yield return Wait.Seconds(TimeBeforeShowingContinue);
        yield return Wait.While(menu.IsCurrentSpeechPanelRunning);
        DoneImageIcon.SetActive(menu.IsLastEntry);
        NextImageIcon.SetActive(!menu.IsLastEntry);
        // What tells of the scene has no parchment.
        foreach (var sign in new[] { DoneImageIcon, NextImageIcon })
            sign.GetComponent<Image>()!.Color = entry is EstablishingShotData ? Palette.Cream : Palette.QuietInk;
        Indicator.BeginFadeInByRate(1);
        if (UserPreferences.Settings.ConversationAutoAdvanceEnabled) StartAutoAdvanceConversation(entry);
        else if (IsTrialRunning)
        {
            yield return Wait.Seconds(TrialSeconds);
            if (entry is DecisionData) menu.OnChoiceOptionSelected(0, clampChoice: false);
            else menu.Advance();
        }
    }

    // Developers may let a whole conversation run, until they press something.

    static bool IsTrialRunning => ConversationManager.Inst is { IsFromCheatMenu: true, CheatMenuAutoAdvance: true };

    public void StopTrial()
    {
        if (ConversationManager.Inst is { } manager) manager.CheatMenuAutoAdvance = false;
    }

    // On request the conversation goes on by itself, but never answers.

    public void OnAutoAdvancePressed(bool enabled)
    {
        UserPreferences.Settings.ConversationAutoAdvanceEnabled = enabled;
        if (enabled) StartAutoAdvanceConversation(menu.Current);
        else StopAutoAdvanceConversation();
    }

    void StartAutoAdvanceConversation(BaseData? entry)
    {
        StopAutoAdvanceConversation();
        if (menu.CanAutoAdvanceConversation && entry is not (null or DecisionData))
            autoAdvanceHandle = Engine.Tasks.Start(AutoAdvanceConversation(entry), under: Object);
    }

    public void StopAutoAdvanceConversation() => autoAdvanceHandle.Kill();

    IEnumerator<Wait> AutoAdvanceConversation(BaseData entry)
    {
        yield return Wait.While(() => showContinueTextHandle.IsRunning);
        var wait = Variables.GetAutoAdvanceWaitTime(UserPreferences.Settings.ConversationAutoAdvanceWaitTimePercent);
        if (entry is EstablishingShotData) wait += Variables.GetTextAnimationSpeed(menu.Panels.EstablishingShot.Text.LetterCount);
        if (menu.IsLastEntry) wait += TimeBeforeEnd;
        do
        {
            // Whoever is in the settings would miss what is said.
            yield return Wait.While(() => menu.IsCovered, mayLast: true);
            if (wait > 0) yield return Wait.Seconds(wait);
        }
        while (menu.IsCovered);
        if (menu.Current == entry) menu.Advance();
    }

    /// <summary>True when a gamepad's button has done something here.</summary>
    internal bool Press(InputAction button)
    {
        if (button == InputAction.NorthButton && AutoAdvanceToggle is { IsActiveAndEnabled: true, Interactable: true })
        {
            AutoAdvanceToggle.IsOn = !AutoAdvanceToggle.IsOn;
            return true;
        }
        if (button != InputAction.WestButton || ButtonSkip is not { IsActiveAndEnabled: true, Interactable: true }) return false;
        menu.SkipAction();
        return true;
    }

    public void Stop()
    {
        StopAutoAdvanceConversation();
        showContinueTextHandle.Kill();
    }
}
