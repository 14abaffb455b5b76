using System.Diagnostics.CodeAnalysis;

namespace Ostrevan;

public sealed partial class GameVariables
{
    /// <summary>Where the player can get a material.</summary>
    public class MaterialFinderVariables
    {
        /// <summary>By a part of the resource type's name. The first entry that occurs in the name counts.</summary>
        public Dictionary<string, MaterialFinderData> MaterialFinderData { get; private set; } =
            DefaultMaterialSources.Build();

        public bool HasMaterialFinderData(string resourceType) => TryGetMaterialFinderData(resourceType, out _, out _);

        public bool TryGetMaterialFinderData(
            string resourceType, [NotNullWhen(true)] out MaterialFinderData? data, out string key)
        {
            var found = MaterialFinderData.FirstOrDefault(entry =>
                resourceType.Contains(entry.Key, StringComparison.OrdinalIgnoreCase));
            data = found.Value;
            key = found.Key ?? "";
            return data != null;
        }
    }
}
