namespace Ostrevan.Adventure;

public class NodeStepConversation : NodeStep, IEnvironmentStep
{
    public int ConversationId;
    public string? CharacterFileBase;
    public int EnvironmentId;

    public int GetEnvironmentId() => EnvironmentId;
}
