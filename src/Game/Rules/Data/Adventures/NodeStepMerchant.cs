namespace Ostrevan.Adventure;

public class NodeStepMerchant : NodeStep, IEnvironmentStep
{
    public const string DefaultCharacterPortrait = "NPCMerchant";
    public const int DefaultEnvironmentId = 43;

    public Product[]? AvailableProducts;
    public string? CharacterPortraitFilebase = DefaultCharacterPortrait;
    public int EnvironmentId = DefaultEnvironmentId;
    public bool AllowSkip = true;

    public override bool CanCompleteGenerically => AllowSkip;
    public override bool CanRepeatStep => true;
    public override bool IsPreviewable => true;

    public int GetEnvironmentId() => EnvironmentId;

    public class Product
    {
        public int Stock;
        public string? RecipeId;
        public int Discount;
        public string? LocalizationCode;
        public string? BackgroundAddress;
        public string? DisplayCharacterFileBase;
        public string? IconOverrideAddress;
        public AdventureShopCategory ShopCategory = AdventureShopCategory.None;
        public ShopColorScheme ShopColor;

        /// <summary>Below 1 for always.</summary>
        public long AvailableTime;

        /// <summary>What goes along with the player has more of it each morning.</summary>
        public bool IsSoldByTheDay() => ShopCategory == AdventureShopCategory.Energy;

        /// <summary>No longer offered once the adventure is finished.</summary>
        public bool ExcludeOnAdventureComplete() =>
            GameVariables.Inst?.Adventure.CompletedShopRecipeExclusions.Contains(RecipeId!) == true;

        public bool IsAvailable(Member member, AdventureProgressResource progress) =>
            !(progress.Completed && ExcludeOnAdventureComplete())
            && (AvailableTime < 1 || member.GetDate() >= AvailableTime);
    }
}

/// <summary>A merchant whose products are gifts.</summary>
public class NodeStepFaeGift : NodeStepMerchant
{
    public override bool CanRepeatStep => false;
}
