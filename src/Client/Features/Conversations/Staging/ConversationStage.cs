/*
 * Puts up to two characters of a conversation on screen, one on each side, and drives their
 * animations. Load makes a portrait for a file base and must have run for a character before Place
 * names it, since Place looks portraits up by key. Place works out the sides from the script
 * entry, records them in standing and shows the figures; Speaker and Listener then tell the
 * talking and effect methods whom to animate. Clear empties the sides but keeps the portraits for
 * later lines.
 */
using Ostrevan.Client.Conversation;
using Orientation = Ostrevan.Client.ClientConstants.ConversationOrientation;

namespace Ostrevan.Client;

/// <summary>The figures of a conversation: who stands left, who right, and what they do.</summary>
sealed class ConversationStage(RectTransform area, Template portrait, string hero)
{
    const string Nobody = "None", Ghost = "Vivudoder";

    readonly Dictionary<string, CharacterPortrait3D> portraits = [];
    /// <summary>
    /// Indexed by the numeric value of Left or Right; an empty string means that nobody stands
    /// there. A cleared side is emptied at once, although its portrait is still moving out.
    /// </summary>
    readonly string[] standing = ["", ""];
    Orientation previous = Orientation.None;

    public string Speaker { get; private set; } = "";
    public string Listener { get; private set; } = "";

    ConversationCharacterRenderer? SpeakerStage => Find(Speaker);
    ConversationCharacterRenderer? ListenerStage => Find(Listener);

    public string this[Orientation side] => standing[(int)side];

    /// <summary>From a name in the script to the character's file base.</summary>
    public string Resolve(string character) => character == ConversationMenu.ActiveHeroReference ? hero : character;

    /// <summary>Brings a character, hidden, that may speak or listen later.</summary>
    public void Load(string fileBase, HeroResource? activeHero, Action onComplete)
    {
        // Stored before loading starts, because Hide in the callback looks the portrait up by the
        // same file base.
        var picture = portraits[fileBase] = portrait.Instantiate(area).GetComponent<CharacterPortrait3D>()!;
        picture.Transform.SetAsFirst();
        ConversationManager.Inst!.LoadCharacter(fileBase, activeHero, stage =>
        {
            stage.SetRenderTexture(picture.RawImageRef);
            if (fileBase == Ghost) picture.SetGhostMaterial();
            Hide(fileBase);
            onComplete();
        });
    }

    /// <summary>Has the entry's speaker and listener take their places.</summary>
    /// <returns>The speaker's side.</returns>
    public Orientation Place(SpeakerData entry)
    {
        Speaker = Resolve(entry.Character!);
        Listener = "";
        portraits[Speaker].Transform.SetAsLast();
        var side = SideOf(Speaker);
        // A speaker already in place moves only if the entry asks for the other side. Standing
        // left with Side 2, he has both sides cleared and enters on the right; with Side 0 he
        // stays where he is.
        var enters = side == Orientation.None || WantedSide(entry) is not Orientation.None and var wanted && wanted != side;
        if (enters)
        {
            if (side != Orientation.None) Clear();
            side = side == Orientation.None ? ChooseSide(entry) : Opposite(side);
            Clear(side);
            standing[(int)side] = Speaker;
        }
        PlaceListener(entry, Opposite(side));
        Enter(Speaker, side, enters, new SpeakerLine(
            entry.AnimEmotion1, entry.AnimEmotion2, entry.AnimBody1, entry.AnimBody2, entry.AnimAction1, entry.AnimAction2));
        return previous = side;
    }

    /// <summary>
    /// The rules are tried in order: opposite a named listener who already stands, then the side
    /// from the script, then opposite the last speaker. So an entry with Side 1 whose listener
    /// stands left still puts the speaker right. The last rule is reached only before anyone has
    /// spoken, as Clear does not reset previous.
    /// </summary>
    Orientation ChooseSide(SpeakerData entry)
    {
        if (entry.Listener is not ("" or Nobody) && SideOf(Resolve(entry.Listener)) is not Orientation.None and var taken)
            return Opposite(taken);
        if (WantedSide(entry) is not Orientation.None and var wanted) return wanted;
        if (previous != Orientation.None) return Opposite(previous);
        return Speaker == hero ? Orientation.Left : Orientation.Right;
    }

    void PlaceListener(SpeakerData entry, Orientation side)
    {
        if (entry.Listener == Nobody)
        {
            Clear(side);
            return;
        }
        // An empty name keeps whoever stands opposite as listener, without a new entrance. If the
        // speaker has just changed sides, both places were cleared and there is no listener.
        Listener = entry.Listener == "" ? standing[(int)side] : Resolve(entry.Listener);
        if (Listener == "" || Listener == Speaker) return;
        var enters = standing[(int)side] != Listener;
        if (enters) Clear(side);
        standing[(int)side] = Listener;
        if (entry.Listener != "") Enter(Listener, side, enters, new SpeakerLine(-1));
        ListenerStage?.SetListenerAnimations(entry.AnimEmotionListener, entry.AnimBodyListener, entry.AnimActionListener);
    }

    void Enter(string fileBase, Orientation side, bool enters, in SpeakerLine line)
    {
        var picture = portraits[fileBase];
        picture.Object.SetActive(true);
        picture.SetOrientation(side);
        if (enters) picture.TriggerPushTransition();
        Find(fileBase)?.ShowCharacter(side, line);
    }

    public void Clear()
    {
        Clear(Orientation.Left);
        Clear(Orientation.Right);
    }

    void Clear(Orientation side)
    {
        var fileBase = standing[(int)side];
        standing[(int)side] = "";
        if (!portraits.TryGetValue(fileBase, out var picture)) return;
        picture.TriggerPopTransition(() =>
        {
            // The figure may have been placed again, perhaps on the other side, while it moved
            // out, so it is hidden only if it stands nowhere by now.
            if (SideOf(fileBase) == Orientation.None) Hide(fileBase);
        });
    }

    void Hide(string fileBase)
    {
        Find(fileBase)?.HideCharacter();
        if (portraits[fileBase].Exists()) portraits[fileBase].Object.SetActive(false);
    }

    /// <summary>Other screens keep their characters.</summary>
    public void Remove()
    {
        foreach (var fileBase in portraits.Keys) ConversationManager.Inst?.Remove(fileBase);
    }

    public void StartTalking() => SpeakerStage?.StartTalking();
    public void StopTalking() => SpeakerStage?.StopTalking();

    /// <summary>Who speaks and who listens is asked when it happens.</summary>
    public SpeechEffect[] GetEffects(SpeechData line) =>
    [
        new(line.AnimEmotionCrossover, () => SpeakerStage?.OnCrossoverEmotion()),
        new(line.AnimBodyCrossover, () => SpeakerStage?.OnCrossoverBody()),
        new(line.AnimActionCrossover, () => SpeakerStage?.OnCrossoverAction()),
        new(line.AnimEmotionListenerStart, () => ListenerStage?.OnListenerEmotion()),
        new(line.AnimBodyListenerStart, () => ListenerStage?.OnListenerBody()),
        new(line.AnimActionListenerStart, () => ListenerStage?.OnListenerAction()),
        GetVoice(line),
    ];

    /// <summary>It is heard without figures too.</summary>
    public SpeechEffect GetVoice(SpeechData line) => new(line.BarkStart, () => VoiceBarks.Play(line.Bark, Resolve(line.Character ?? "")));

    /// <summary>
    /// The position in the array is the side itself, so Left and Right must be 0 and 1. IndexOf
    /// gives -1 for someone absent, which becomes None.
    /// </summary>
    Orientation SideOf(string fileBase) =>
        (Orientation)(Array.IndexOf(standing, fileBase) is >= 0 and var side ? side : (int)Orientation.None);
    static Orientation Opposite(Orientation side) => side == Orientation.Left ? Orientation.Right : Orientation.Left;

    static Orientation WantedSide(SpeakerData entry) =>
        entry.Side switch { 1 => Orientation.Left, 2 => Orientation.Right, _ => Orientation.None };

    static ConversationCharacterRenderer? Find(string fileBase) => ConversationManager.Inst?.Find(fileBase);
}
