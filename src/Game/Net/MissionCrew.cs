namespace Ostrevan;

/// <summary>The minions that go on a mission, by its slots: −1 for one that stays empty.</summary>
public readonly record struct MissionCrew(long Mission, long[] Minions) : ISelfPacked<MissionCrew>
{
    public void Pack(Blob blob)
    {
        blob.Pack(Mission);
        foreach (var minion in Minions) blob.Pack(minion);
    }

    public static MissionCrew Unpack(Blob blob)
    {
        var mission = blob.UnpackLong();
        List<long> minions = [];
        while (blob.GetOffset() < blob.GetSize()) minions.Add(blob.UnpackLong());
        return new MissionCrew(mission, [.. minions]);
    }
}
