using System.Numerics;
using Orientation = Ostrevan.Client.ClientConstants.ConversationOrientation;

namespace Ostrevan.Client;

/// <summary>Types what a character says, and offers the player's answers.</summary>
public sealed class PanelSpeech : MenuCharacterPortrait
{
    /// <summary>From the edge of the name plate to the name.</summary>
    const float NameOffset = 450;

    static readonly TweenProperty<Label, float> shownLetters = new(
        "ShownLetters", label => label.ShownLetters, (label, value) => label.ShownLetters = value, (from, to, share) =>
            from + (to - from) * share);

    readonly List<SpeechChoiceCellView> choices = [];
    Tween? textTweenIn;

    public required Label Speech { get; init; }
    /// <summary>Holds the answers.</summary>
    public required CanvasGroupController ChoiceController { get; init; }
    /// <summary>Comes last among the answers, for those who wait for the talk to go on.</summary>
    public CanvasGroupController? ChooseResponseGroupController { get; set; }
    /// <summary>What the player is asked.</summary>
    public required Label ChoiceContext { get; init; }
    public required PanelFade Fade { get; init; }
    public RectTransform? NameBaseTransform { get; init; }
    public MenuTransition? NameBaseTransitionLeft { get; init; }
    public MenuTransition? NameBaseTransitionRight { get; init; }

    public Func<SpeechChoiceCellView>? OnChoicePrefabInstanceRequested { get; set; }
    public IReadOnlyList<SpeechChoiceCellView> Choices => choices;

    /// <summary>It also tells why one of them is locked.</summary>
    public string AnswerHint { get; private set; } = "";
    public Orientation NameBaseOrientation { get; private set; } = Orientation.None;

    public bool IsTextWriterFinished() => textTweenIn is not { IsRunning: true };

    /// <param name="onComplete">Called when the whole text stands there, unless it is cut short.</param>
    public void SetSpeech(string value, Action onComplete, params ReadOnlySpan<SpeechEffect> effects)
    {
        textTweenIn?.Stop();
        ShowAnswers(false);
        ChoiceContext.Object.SetActive(false);
        Speech.SetLocalizedText(value);
        Speech.Alpha = 1;
        var count = Speech.LetterCount;
        var variables = GameVariables.Inst.Conversation;
        var seconds = variables.GetTextAnimationSpeed(count);
        Speech.FadeLength = seconds > 0 ? count * variables.ConversationTextAnimationSpeedPerCharacter / seconds : 1;
        Speech.ShownLetters = 0;
        textTweenIn = Engine.Tweens.Start(Speech, shownLetters, count + Speech.FadeLength, seconds, new TweenOptions(OnDone: () =>
        {
            Speech.ShownLetters = -1;
            onComplete();
        }));
        foreach (var effect in effects) Engine.Tasks.Start(CrossoverPolling(effect.Start, effect.Happen), under: Object);
    }

    /// <summary>Whichever line is typed when the time comes.</summary>
    IEnumerator<Wait> CrossoverPolling(float crossoverPoint, Action onCrossover)
    {
        yield return Wait.While(() =>
            textTweenIn is { } typing && typing.Status != TweenStatus.Cancelled && typing.Progress < crossoverPoint);
        onCrossover();
    }

    /// <summary>True when there was something left to type.</summary>
    public bool SkipTextFadeIn()
    {
        if (IsTextWriterFinished()) return false;
        textTweenIn!.Stop();
        Speech.ShownLetters = -1;
        return true;
    }

    // The answers. Their cells are used again.

    /// <param name="fade">On a panel that has just shown a line.</param>
    public void SetChoices(string text, IReadOnlyList<SpeechChoice> answers, bool fade)
    {
        textTweenIn?.Stop();
        ChoiceContext.SetLocalizedText(text);
        foreach (var (index, answer) in answers.Index())
        {
            if (index == choices.Count) choices.Add(AddCell());
            choices[index].SetData(index, answer);
        }
        foreach (var (index, cell) in choices.Index()) cell.Object.SetActive(index < answers.Count);
        AnswerHint = answers.All(answer => answer.Available) ? "[CONV_CHOOSE_RESPONSE]" : "[CONV_CHOOSE_OPEN_RESPONSE]";
        if (ChooseResponseGroupController is { } hint)
        {
            hint.Object.GetComponent<Label>()!.SetLocalizedText(AnswerHint);
            hint.Transform.SetAsLast();
            hint.SetAlpha(0);
            MecUtility.DoActionAfterDelay(this, 1, () => hint.BeginFadeInByRate(0.7f));
        }
        if (!fade)
        {
            Ask();
            ChoiceController.SetAlpha(1);
            return;
        }
        Engine.Tweens.Start(Speech, Tweened.Alpha, 0, 0.15f);
        ChoiceController.SetAlpha(0);
        MecUtility.DoActionAfterDelay(this, 0.2f, () =>
        {
            Ask();
            ChoiceController.BeginFadeInByRate(0.3f);
        });

        void Ask()
        {
            ShowAnswers(true);
            ChoiceContext.Object.SetActive(text != "");
        }
    }

    /// <summary>While there are answers.</summary>
    public Selectable FirstAnswer => choices[0].Button;

    /// <summary>They take the place of the speech.</summary>
    void ShowAnswers(bool isOn)
    {
        Speech.Object.SetActive(!isOn);
        ChoiceController.Object.SetActive(isOn);
    }

    SpeechChoiceCellView AddCell()
    {
        var cell = OnChoicePrefabInstanceRequested!();
        cell.Transform.SetParent(ChoiceController.Transform, keepWorldPlacement: false);
        return cell;
    }

    public void OnChoiceSelected(int choiceIndex, Action callback)
    {
        foreach (var cell in choices)
        {
            cell.AlphaController.DisableRaycasts();
            if (cell.DataIndex != choiceIndex) cell.AlphaController.BeginFadeOutByRate(0.15f);
        }
        MecUtility.DoActionAfterDelay(this, 0.3f, () =>
        {
            choices.Find(cell => cell.DataIndex == choiceIndex)?.PopTransition.BeginTransition();
            ChoiceController.BeginFadeOutByRate(0.15f, callback);
        });
    }

    // The name plate stands on the speaker's side.

    public void SetNameBaseOrientation(Orientation orientation)
    {
        if (NameBaseTransform is not { } plate) return;
        NameBaseOrientation = orientation;
        var side = orientation switch { Orientation.Right => 0.6f, Orientation.Left => 0.4f, _ => 0.5f };
        plate.AnchorMin = new Vector2(side, 1);
        plate.AnchorMax = new Vector2(side, 1);
    }

    /// <param name="skip">The speaker has not changed.</param>
    public void TriggerNameBaseTransition(bool skip)
    {
        if (NameBaseTransform == null || NameBaseOrientation is not (Orientation.Left or Orientation.Right)) return;
        var isRight = NameBaseOrientation == Orientation.Right;
        var transition = isRight ? NameBaseTransitionRight : NameBaseTransitionLeft;
        if (skip) transition?.InstantSkip();
        else transition?.BeginTransition();
        Name.Alignment = isRight ? Anchor.MiddleRight : Anchor.MiddleLeft;
        Name.Rectangle!.OffsetMin = new Vector2(isRight ? 0 : NameOffset, 0);
        Name.Rectangle.OffsetMax = new Vector2(isRight ? -NameOffset : 0, 0);
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        textTweenIn?.Stop();
        OnChoicePrefabInstanceRequested = null;
    }
}
