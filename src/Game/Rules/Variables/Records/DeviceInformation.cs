/*
 * Matches a device by case-insensitive substring search: the stored model, and one of the stored
 * version parts if there are any, must occur in the caller's texts.
 */
using Newtonsoft.Json;

namespace Ostrevan;

public sealed partial class GameVariables
{
    /// <summary>A device model and the versions of its system that are meant; without versions, all.</summary>
    [method: JsonConstructor]
    public class DeviceInformation(string model, string[]? versions)
    {
        public string Model = model;
        public string[]? Versions = versions;

        public DeviceInformation(string model, string version) : this(model, [version]) { }

        public bool HasValidData() => !string.IsNullOrEmpty(Model) && Versions is { Length: > 0 };

        /// <summary>
        /// An empty version argument leaves the decision to the model alone, as do missing stored
        /// versions.
        /// </summary>
        public bool DoesDeviceMatch(string model, string version) =>
            Occurs(Model, model)
            && (version == "" || Versions.IsNullOrEmpty() || Versions.Any(part => Occurs(part, version)));

        /// <summary>
        /// An empty part occurs in any text, so it is refused before the search.
        /// </summary>
        static bool Occurs(string? part, string text) =>
            !string.IsNullOrEmpty(part) && text.Contains(part, StringComparison.OrdinalIgnoreCase);
    }
}
