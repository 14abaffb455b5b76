using Ostrevan.Client.Conversation;

namespace Ostrevan.Client;

/// <summary>The panels of a conversation. Two take turns at each change of speaker; some entries have one of their own.</summary>
public sealed class ConversationPanels
{
    int turn;
    bool isIn3d;

    public required PanelSpeechContext EstablishingShot { get; init; }
    public required PanelSpeech PanelSpeech { get; init; }
    public required PanelSpeech PanelSpeechAlt { get; init; }
    public required PanelSpeech DragonPanelSpeech { get; init; }
    public required PanelSpeech PanelSpeech3d { get; init; }
    public required PanelSpeech PanelSpeech3dAlt { get; init; }
    public required PanelSpeech PanelSpeech3dChoice { get; init; }

    public PanelSpeech Current { get; private set; } = null!;

    internal PanelSpeech[] All => [PanelSpeech, PanelSpeechAlt, DragonPanelSpeech, PanelSpeech3d, PanelSpeech3dAlt, PanelSpeech3dChoice];

    PanelSpeech Turn => (isIn3d, turn) switch
    {
        (true, 0) => PanelSpeech3d,
        (true, _) => PanelSpeech3dAlt,
        (_, 0) => PanelSpeech,
        _ => PanelSpeechAlt,
    };

    public void Begin(bool show3d)
    {
        isIn3d = show3d;
        Current = Turn;
        EstablishingShot.Fade.Leave(instant: true);
        foreach (var panel in All) panel.Fade.Leave(instant: true);
    }

    public void OfferChoices(Func<SpeechChoiceCellView> createCell)
    {
        foreach (var panel in All) panel.OnChoicePrefabInstanceRequested = createCell;
    }

    /// <summary>Makes room for another speaker.</summary>
    internal void Leave(BaseData? shown, BaseData? next)
    {
        if (shown is EstablishingShotData) EstablishingShot.Fade.Leave();
        if (shown is not SpeakerData) return;
        var instant = isIn3d && next is SpeakerData;
        Current.Fade.Leave(instant);
        // A line stays in view while its speaker chooses an answer.
        if (Current != Turn) Turn.Fade.Leave(instant);
        turn = 1 - turn;
        Current = Turn;
    }

    internal PanelSpeech Choose(SpeakerData entry)
    {
        if (!isIn3d) return Current = GameVariables.Inst.IsConversationSpeakerDragon(entry.Character!) ? DragonPanelSpeech : Turn;
        if (entry is DecisionData) return Current = PanelSpeech3dChoice;
        // Whoever has answered may go on speaking.
        if (Current == PanelSpeech3dChoice) Current.Fade.Leave(instant: true);
        return Current = Turn;
    }
}
