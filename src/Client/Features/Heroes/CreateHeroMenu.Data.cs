namespace Ostrevan.Client;

public sealed partial class CreateHeroMenu
{
    /// <summary>The hero that is being made, from the choice of a profession to the name.</summary>
    public sealed class HeroData
    {
        public string Name { get; set; } = "";
        public int CharacterId { get; set; } = -1;
        /// <summary>For developers.</summary>
        public bool IgnoreReleaseDate { get; set; }
    }
}
