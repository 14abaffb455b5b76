using System.Numerics;
using Ostrevan.Client.Conversation;

namespace Ostrevan.Client;

/// <summary>Tells developers beside each figure how it is to look.</summary>
public sealed class ConversationCaptions : VyrnBehaviour
{
    const string NotSet = "<i>Not set</i>";

    static readonly string[] moods = ["Neutral", "Happy", "Angry", "Sad"], poses = ["Neutral", "Arms crossed"], gestures =
    [
        "", "Agree", "Disagree", "Hands up", "Point", "Talk to hand", "Wag finger", "Face palm", "Gesture 1", "Gesture 2", "Laugh",
        "Special", "Shrug", "Thinking",
    ];

    public required Label DebugTextHeader { get; init; }
    public required Label DebugTextLeft { get; init; }
    public required Label DebugTextRight { get; init; }

    public static ConversationCaptions Create()
    {
        var captions = new ConversationCaptions
        {
            DebugTextHeader = Kit.Note(""), DebugTextLeft = Kit.Note(""), DebugTextRight = Kit.Note(""),
        };
        _ = new SceneObject("Captions", new RectTransform().Stretch())
        {
            captions, captions.DebugTextHeader.Object.Placed(new Vector2(0.5f, 1), new Vector2(0, -24)),
            captions.DebugTextLeft.Object.Placed(new Vector2(0, 0.6f), new Vector2(24, 0)),
            captions.DebugTextRight.Object.Placed(new Vector2(1, 0.6f), new Vector2(-24, 0)),
        };
        return captions;
    }

    public void Begin(bool show3d)
    {
        var trial = ConversationManager.Inst;
        Object.SetActive(show3d && trial is { IsFromCheatMenu: true, ShowDebugText: true });
        DebugTextHeader.Text = trial?.DebugText ?? "";
    }

    internal void Tell(SpeechData line, ConversationStage stage)
    {
        if (!Object.ActiveSelf) return;
        var speaker = Describe(line.AnimEmotion1, line.AnimBody1, line.AnimAction1);
        if (VoiceBarks.Find(line.Bark, stage.Speaker) is { } bark) speaker += "\nAudio bark: " + bark;
        var listener = Describe(line.AnimEmotionListener, line.AnimBodyListener, line.AnimActionListener);
        var isLeft = stage[ClientConstants.ConversationOrientation.Left] == stage.Speaker;
        (DebugTextLeft.Text, DebugTextRight.Text) = isLeft ? (speaker, listener) : (listener, speaker);
    }

    internal static string Describe(int emotion, int body, int action) =>
        $"Emotion: {moods.ElementAtOrDefault(emotion) ?? NotSet}\nBody: {poses.ElementAtOrDefault(body) ?? NotSet}"
        + (gestures.ElementAtOrDefault(action) is { Length: > 0 } gesture ? "\nAction: " + gesture : "");
}
