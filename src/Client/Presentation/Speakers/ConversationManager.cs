using System.Numerics;

namespace Ostrevan.Client;

/// <summary>Keeps the stages of all characters that the interface shows beside its menus, apart from each other.</summary>
public sealed partial class ConversationManager : VyrnBehaviour
{
    const float Apart = 20;

    readonly Dictionary<string, ConversationCharacterRenderer> stages = [];
    float xOffset = Apart;

    public static ConversationManager? Inst { get; private set; }

    /// <summary>The place of the next conversation; -1 for where the story is.</summary>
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
        AddStage(fileBase, "PF_ConversationCharacterRenderer").LoadCharacter(fileBase, activeHero, onComplete);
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
}
