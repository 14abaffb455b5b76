namespace Ostrevan.Client.Conversation;

/// <summary>Who speaks to whom, and how they look. Animations are numbered, -1 for none; the times say at which point of the line
/// something begins.</summary>
public abstract class SpeakerData : BaseData
{
    public string? Character { get; set; }

    /// <summary>Empty for nobody.</summary>
    public string Listener { get; set; } = "";

    // Each of the speaker's animations gives way to a second one.

    public int AnimEmotion1 { get; set; }
    public int AnimEmotion2 { get; set; } = -1;
    public float AnimEmotionCrossover { get; set; }
    public int AnimBody1 { get; set; }
    public int AnimBody2 { get; set; } = -1;
    public float AnimBodyCrossover { get; set; }
    public int AnimAction1 { get; set; }
    public int AnimAction2 { get; set; } = -1;
    public float AnimActionCrossover { get; set; }

    public int AnimEmotionListener { get; set; } = -1;
    public float AnimEmotionListenerStart { get; set; }
    public int AnimBodyListener { get; set; } = -1;
    public float AnimBodyListenerStart { get; set; }
    public int AnimActionListener { get; set; } = -1;
    public float AnimActionListenerStart { get; set; }

    /// <summary>A short sound of the speaker's voice.</summary>
    public int Bark { get; set; }

    public float BarkStart { get; set; }
    public int Side { get; set; }
}
