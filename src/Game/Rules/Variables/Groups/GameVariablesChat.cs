namespace Ostrevan;

public sealed partial class GameVariables
{
    public class GameVariablesChat
    {
        public bool ShowChatPlatformIcons { get; private set; }
    }
}
