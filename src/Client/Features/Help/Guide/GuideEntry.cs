namespace Ostrevan.Client;

/// <summary>Something that the guide tells about: a lesson, or an enemy.</summary>
public sealed record GuideEntry(Tutorials.Id Lesson, int EnemyId = GuideEntry.Nobody)
{
    public const int Nobody = -1;

    public string Title { get; } = (EnemyId == Nobody
        ? LocalizationCodesUtility.AdventurersGuideTitle(Lesson) : LocalizationCodesUtility.GetCharacterName(EnemyId)).Localize();

    public static GuideEntry Of(int enemyId) => new(Tutorials.Id.Invalid, enemyId);
}

/// <summary>Answered by menus that show enemies.</summary>
public interface IGuideEnemyIdContainer
{
    /// <summary>Zeros are skipped.</summary>
    int[] GetEnemyIds();

    /// <summary>One of them, as strong as it stands there; none where the menu doesn't tell.</summary>
    CharacterPreviewDetailedMenu.DetailedInitData? DescribeEnemy(int enemyId) => null;
}
