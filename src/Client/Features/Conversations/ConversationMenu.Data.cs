namespace Ostrevan.Client;

public partial class ConversationMenu
{
    public sealed class InitData : MenuData
    {
        /// <summary>Of the conversation.</summary>
        public int Id { get; init; }

        public Action<ConversationMenu, ConversationCompleteData>? OnEnd { get; init; }

        /// <summary>The place, unless the conversation sets its own; -1 for the one behind the menu that it begins from, or else where the
        /// story is.</summary>
        public int EnvironmentId { get; init; } = -1;

        /// <summary>-1 for the player's own hero.</summary>
        public int OverrideHeroCharacterId { get; init; } = -1;

        /// <summary>-1 for the looks that everybody has.</summary>
        public int OverrideHeroSkinId { get; init; } = -1;

        public string OverrideHeroName { get; init; } = "";
        public bool EnableBackground { get; init; } = true;
        public bool CanSkipConversation { get; init; } = true;
        public bool Force2dConversations { get; init; }
        public bool SkipOpeningCameraBlend { get; init; }
    }
}
