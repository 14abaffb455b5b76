using System.Globalization;
using System.Numerics;

namespace Ostrevan.Client;

/// <summary>Keeps the stages of all characters that the interface shows beside its menus, apart from each other.</summary>
public sealed class ConversationManager : VyrnBehaviour
{
    const float Apart = 20;

    readonly Dictionary<string, ConversationCharacterRenderer> stages = [];
    float xOffset = Apart;

    public static ConversationManager? Inst { get; private set; }

    /// <summary>Where conversations are held that bring no place of their own; -1 for where the story is.</summary>
    public int CachedEnvironmentId { get; set; } = -1;

    protected override void OnCreated()
    {
        if (LivesOnAsOnlyOne(Inst)) Inst = this;
    }

    protected override void OnDestroyed()
    {
        if (Inst == this) Inst = null;
        base.OnDestroyed();
    }

    /// <summary>None for a character that has no stage.</summary>
    public ConversationCharacterRenderer? Find(string key) => stages.GetValueOrDefault(key).IfExists();

    /// <summary>Puts a speaker on a new stage, in place of the one before.</summary>
    public void LoadCharacter(string fileBase, HeroResource? activeHero, Action<ConversationCharacterRenderer>? onComplete)
    {
        Remove(fileBase);
        AddStage(fileBase, AssetAddressConstants.ConversationCharacterRenderer).LoadCharacter(fileBase, activeHero, onComplete);
    }

    ConversationCharacterRenderer AddStage(string key, string address)
    {
        var root = Engine.Assets.Hold<Template>(address)!.Instantiate(Transform);
        root.Transform.Position = new Vector3(xOffset, 0, 0);
        xOffset += Apart;
        return stages[key] = root.GetComponentInChildren<ConversationCharacterRenderer>()!;
    }

    public void Remove(string key)
    {
        if (stages.Remove(key, out var stage) && stage.Exists()) stage.Object.Parent!.Destroy();
        if (stages.Count == 0) xOffset = Apart;
    }

    public void Cleanup()
    {
        foreach (var key in stages.Keys.ToArray()) Remove(key);
    }

    // The members of a kingdom, as its list shows them.

    static string KeyOf(long memberId) => memberId.ToString(CultureInfo.InvariantCulture);

    public ConversationCharacterRenderer? FindMember(long memberId) => Find(KeyOf(memberId));

    /// <summary>Who has a stage keeps it, and may stand on it as another hero. It may still be empty when that is told.</summary>
    public void LoadCharacter(string fileBase, int skinId, long memberId, Action<ConversationCharacterRenderer>? onComplete) =>
        (FindMember(memberId) ?? AddStage(KeyOf(memberId), "PF_RosterCharacterRenderer"))
            .LoadCharacterForRoster(fileBase, skinId, onComplete);

    // What developers set to try out a conversation.

    /// <summary>The next conversation is a trial. All else here only counts then.</summary>
    public bool IsFromCheatMenu { get; set; }

    /// <summary>Tells during each line how its characters are to look.</summary>
    public bool ShowDebugText { get; set; }
    public string DebugText { get; set; } = "";

    /// <summary>Goes on by itself, and gives the first answer to everything.</summary>
    public bool CheatMenuAutoAdvance { get; set; }

    // Where in the story it would be held.

    public int CheatMenuChapterIndex { get; set; }
    public int CheatMenuPartIndex { get; set; }
    public int CheatMenuStepIndex { get; set; }

    /// <summary>Where the next conversation takes place, unless it says so itself.</summary>
    public int FindEnvironment()
    {
        if (!IsFromCheatMenu) return CachedEnvironmentId >= 0 ? CachedEnvironmentId : StructureController.GetCurrentEnvironmentId();
        QuestData.CalculateQuestIdFromValues(CheatMenuChapterIndex, CheatMenuPartIndex, 0, out var questId, out var progressFlags);
        return StructureController.GetEnvironmentId(questId, progressFlags, CheatMenuStepIndex);
    }
}
