using System.Numerics;

namespace Ostrevan.Client;

/// <summary>The way to one entry of the guide: its picture and its title.</summary>
public sealed class GuideCard : VyrnBehaviour
{
    const float PictureSize = 108, SignSize = 40;

    public static readonly Vector2 Size = new(460, 150);

    readonly TWImage picture = CreateImage(), sign = CreateImage(), family = CreateImage();
    MenuNotificationIcon mark = null!;

    public required GuideEntry Entry { get; init; }
    public VyrnButton Button { get; } = (VyrnButton)Kit.NewButton();

    public static GuideCard Create(GuideEntry entry, Action<GuideEntry> onClick)
    {
        var card = new GuideCard { Entry = entry };
        card.Button.Clicked = () => onClick(entry);
        var body = Kit.Pressable("Guide", card.Button, "panel", new SceneObject("Content", new RectTransform().Stretch())
        {
            new HorizontalGroup { FillsAcross = false, Padding = new Padding(20, 12), Spacing = 18, ChildAlignment = Anchor.MiddleLeft },
            card.picture.Object.Sized(PictureSize, PictureSize), Kit.Text(entry.Title, bold: true).Object.Growing(),
            Kit.Column(8, card.sign.Object.Sized(SignSize, SignSize), card.family.Object.Sized(SignSize, SignSize)),
        });
        body.Add(card);
        card.mark = MenuNotificationIcon.OnCorner(body);
        card.ShowPictures();
        return card;
    }

    /// <summary>Points out what has not been read.</summary>
    public void MarkIfNew(Member? member) =>
        mark.SetData(Entry.EnemyId == GuideEntry.Nobody && member?.HasCompletedTutorial(Entry.Lesson) == false);

    public void ShowPictures()
    {
        if (Entry.EnemyId == GuideEntry.Nobody)
        {
            var shield = AssetAddressUtility.SeasonShield(SeasonDataManager.GetActiveSeasonOrLast(Utc.GetDate())?.FileBase);
            var isSeason = Entry.Lesson == Tutorials.Id.Seasons && ClientAssetManager.Inst.DoesAssetExist<Sprite>(shield);
            picture.SetImageAddress(isSeason ? shield : AssetAddressUtility.AdventurersGuideButton(Entry.Lesson));
            new[] { sign.Object, family.Object }.SetActive(false);
            return;
        }
        var enemy = DataManager<CharacterData>.Get(Entry.EnemyId)
            ?? throw new InvalidOperationException($"No character data for {Entry.EnemyId} in Adventurer's Guide");
        picture.SetImageAddress(AssetAddressUtility.EnemyPortrait(enemy.GetFileBase()));
        sign.Object.SetActive(enemy.ElementAffinity >= 0);
        if (enemy.ElementAffinity >= 0) sign.SetImageAddress(AssetAddressUtility.ElementAffinityInteraction(enemy.ElementAffinity));
        var kind = enemy.GetMonsterTypeTag();
        family.Object.SetActive(kind != null);
        if (kind != null) family.SetImageAddress(AssetAddressUtility.GoalGroupIcon(kind));
    }

    static TWImage CreateImage()
    {
        var image = new TWImage { Image = new Image { KeepsAspect = true, RaycastTarget = false } };
        new SceneObject("Picture", new RectTransform()) { image, Kit.Stretched(image.Image).Object };
        return image;
    }
}
