using Newtonsoft.Json.Linq;

namespace Ostrevan.Client.Conversation;

/// <summary>Tells by its members what an entry of a conversation is.</summary>
public sealed class ConversationDataConverter : JsonUtility.CreationConverter<BaseData>
{
    public static ConversationDataConverter Instance { get; } = new();

    protected override BaseData Create(Type objectType, JObject jObject)
    {
        var hasText = jObject.ContainsKey("Text");
        if (hasText && !jObject.ContainsKey("Character")) return new EstablishingShotData();
        if (jObject.ContainsKey("Choices")) return new DecisionData();
        return hasText ? new SpeechData() : throw new NotSupportedException("An entry of a conversation needs a Text or Choices.");
    }
}
