namespace Ostrevan.Client.Tools.Gallery;

/// <summary>All about a hero, and the same in few words.</summary>
static class HeroesPage
{
    public static SceneObject Build()
    {
        var list = HeroStatList.Create<HeroStatList>();
        var simple = new HeroStatSimple();
        var page = Kit.Halves(Kit.Panel(list), Kit.Panel(simple.Build(), Kit.Spacer()));
        page.Add(new WhenStarted
        {
            Act = () =>
            {
                if (MenuSystem.Get(MenuSystem.LayerType.Primary)?.GetCurrentRoomController()?.NetMember is not { } member
                    || member.GetActiveHero() is not { } hero) return;
                var character = DataManager<CharacterData>.Get(hero.CharacterId)!;
                list.UpdateDisplayStats(member, hero, character);
                simple.UpdateDisplayStats(member, hero, character);
            },
        });
        return page;
    }
}
