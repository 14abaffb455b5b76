namespace Ostrevan.Client.Conversation;

/// <summary>A conversation as its file tells it. Its entries are addressed by their places, from 0 on.</summary>
public sealed class JsonData
{
    public List<BaseData?> Data { get; set; } = [];
}

public abstract class BaseData;

/// <summary>Sets the scene; nobody speaks.</summary>
public sealed class EstablishingShotData : BaseData
{
    public string Text { get; set; } = "";

    /// <summary>In a first entry: the place of the conversation; -1 for where it begins.</summary>
    public int EnvironmentId { get; set; } = -1;
}

/// <summary>A line that somebody speaks.</summary>
public sealed class SpeechData : SpeakerData, IConversationAction
{
    /// <summary>A key.</summary>
    public string Text { get; set; } = "";

    /// <summary>Shown as it is, in place of the text of the key.</summary>
    public string OverrideLocalisedText { get; set; } = "";

    public ActionData? Action { get; set; }
}

/// <summary>A line that lets the player choose.</summary>
public sealed class DecisionData : SpeakerData
{
    public string Text { get; set; } = "";
    public List<ChoiceData> Choices { get; set; } = [];
    public int ChoiceMode { get; set; }

    public sealed class ChoiceData : IConversationAction
    {
        /// <summary>Names the icon.</summary>
        public string FileBase { get; set; } = "";

        public string Text { get; set; } = "";
        public string StandingCharacter { get; set; } = "";

        /// <summary>How well the character must think of the hero.</summary>
        public int StandingRequired { get; set; }

        /// <summary>Worked out when the choices are shown.</summary>
        public bool Available { get; set; }

        public ActionData? Action { get; set; }
    }
}
