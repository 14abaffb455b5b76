namespace Ostrevan;

/// <summary>Sums of attributes: attribute name to one sum for each rarity.</summary>
[BlobPack]
public class TotalCharacterAttributes : Dictionary<string, int[]>
{
    public static TotalCharacterAttributes Add(params CharacterAttributes[] attributes)
    {
        var total = new TotalCharacterAttributes();
        foreach (var addend in attributes)
            foreach (var (name, value) in addend)
            {
                if (!total.TryGetValue(name, out var sums))
                    total[name] = sums = new int[(int)RarityType.Count];
                sums[addend.RarityIndex] += value;
            }
        return total;
    }
}
