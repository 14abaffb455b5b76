using System.Numerics;

namespace Ostrevan.Client;

/// <summary>A quest or a battle as quest panels and maps show it.</summary>
public sealed class DisplayableQuestData : IMapData
{
    public enum StateType { Display, Available, CallToAction, Inactive }

    public StateType State { get; set; }
    /// <summary>A quest or a battle.</summary>
    public int DataId { get; set; }
    public long QuestProgressResourceId { get; set; }
    public int QuestProgressFlags { get; set; }
    public string IdText { get; set; } = "";
    public string NameText { get; set; } = "";
    public string ChapterText { get; set; } = "";
    public string HeaderText { get; set; } = "";
    public int ChapterId { get; set; }
    public int ChapterNumber { get; set; }
    /// <summary>The hero who is shown.</summary>
    public int CharacterId { get; set; }
    public string LitterFileBase { get; set; } = "";
    public float LitterScale { get; set; }
    public Action? OnClicked { get; set; }
    public MapMarker? Marker { get; set; }
    public SceneObject? PrefabNode { get; set; }
    public PanelQuestNode? Node { get; set; }
    public bool IsEmbedded { get; set; }
    public bool CanShow { get; set; } = true;
    public bool ShouldBeHidden { get; set; }
    public bool IsActive { get; set; }
    public bool IsVisible { get; set; }
    /// <summary>The quest before it on the map.</summary>
    public DisplayableQuestData? LinkedPrev { get; set; }
    /// <summary>The way that leads to it.</summary>
    public ParticleSystem? DisplayLine { get; set; }
    public List<EffectObject?> EffectAttachments { get; set; } = [];
    public Vector3 Location { get; set; }

    string IMapData.TileFilebase => LitterFileBase;

    public override string ToString() =>
        BattleData.IsInBattleIdRange(DataId) ? $"Battle #{DataId}" : $"Quest #{DataId}, {QuestData.ToString(QuestProgressFlags)}";

    public void ShowEffects(bool value)
    {
        if (DisplayLine.Exists()) DisplayLine.Object.SetActive(value);
        foreach (var effect in Effects) effect.Object.SetActive(value);
    }

    public void PlayEffects(bool line, bool attachments)
    {
        if (line && DisplayLine.Exists()) DisplayLine.Play();
        if (!attachments) return;
        foreach (var effect in Effects) effect.Play();
    }

    public void StopEffects(ParticleStop stopBehavior)
    {
        if (DisplayLine.Exists()) DisplayLine.Stop(withChildren: false, stopBehavior);
        foreach (var effect in Effects) effect.Stop(stopBehavior);
    }

    IEnumerable<EffectObject> Effects => EffectAttachments.OfType<EffectObject>().Where(effect => effect.Exists());
}
