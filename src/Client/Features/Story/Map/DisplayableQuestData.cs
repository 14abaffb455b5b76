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
    public string NameText { get; set; } = "";
    public int ChapterId { get; set; }
    public int ChapterNumber { get; set; }
    /// <summary>The hero who is shown.</summary>
    public int CharacterId { get; set; }
    public string LitterFileBase { get; set; } = "";
    public Vector3 Location { get; set; }

    string IMapData.TileFilebase => LitterFileBase;

    public override string ToString() =>
        BattleData.IsInBattleIdRange(DataId) ? $"Battle #{DataId}" : $"Quest #{DataId}, {QuestData.ToString(QuestProgressFlags)}";
}
