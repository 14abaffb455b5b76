using Ostrevan.Adventure;

namespace Ostrevan.Server.Adventures;

/// <summary>What players do at the stops of a map.</summary>
sealed class AdventureSteps(PlayedMap adventure, Recipes recipes)
{
    Member Member => adventure.Member;

    /// <summary>For rooms in which a map is played.</summary>
    /// <param name="find">The account may have changed since the last request.</param>
    public static void AnswerIn(ServerRoom room, Session session, Func<PlayedMap> find)
    {
        AdventureSteps Steps() => new(find(), session.Server.Recipes);
        room.Accept(Requests.CompleteStep, at => room.Change([Steps().Pass(at.Node, at.Step)]));
        room.Accept(Requests.CompleteStepTalk, at => room.Change([Steps().EndTalk(at.Node, at.Step)]));
        room.Accept(Requests.UnlockBlocker, at => room.Change(Steps().Unlock(at.Node, at.Step)));
        room.Accept(Requests.UnlockDateBlocker, at => room.Change([Steps().UnlockByDate(at.Node, at.Step)]));
        room.Accept(Requests.CollectStepReward, at => room.Change(Steps().Collect(at.Node, at.Step)));
        room.Accept(Requests.BuyFromMerchant, deal => room.Give(Steps().BuyFromMerchant(deal.Node, deal.Step, deal.Product, deal.Count)));
        room.Accept(Requests.StartStepBattle, at => room.Change(new AdventureBattles(session, find()).Start(at.Node, at.Step)));
    }

    ResourceChange Pass(int node, int step) =>
        adventure.RequireStep<NodeStep>(node, step).CanCompleteGenerically
            ? adventure.Complete(node, step) : throw new RefusedException("[ERROR]");

    ResourceChange EndTalk(int node, int step)
    {
        adventure.RequireStep<NodeStepConversation>(node, step);
        return adventure.Complete(node, step);
    }

    ResourceChange[] Unlock(int node, int step)
    {
        var blocker = adventure.RequireStep<NodeStepBlocker>(node, step);
        adventure.RequireHero();
        if (!blocker.CheckConditions(adventure.Run, Member)) throw new RefusedException("[LOCKED_HEADER]");
        return [.. blocker.GetCost() is { } cost ? Till.Charge(Member, [cost]) : [], adventure.Complete(node, step)];
    }

    ResourceChange UnlockByDate(int node, int step) =>
        adventure.RequireStep<NodeStepDateBlocker>(node, step).CheckUnlockConditions(Member.GetDate(), adventure.Container)
            ? adventure.Complete(node, step) : throw new RefusedException("[LOCKED_HEADER]");

    ResourceChange[] Collect(int node, int step)
    {
        var found = FindRewards(adventure.RequireStep<NodeStepReward>(node, step), adventure.Run!, recipes);
        return [.. adventure.Pay(found, node), adventure.Complete(node, step)];
    }

    /// <summary>Harder runs find more.</summary>
    public static ResourceChange[] FindRewards(NodeStepReward find, AdventureProgressResource run, Recipes recipes)
    {
        var rewards = find.RecipeIds!;
        var found = recipes.ChangesOf(rewards[Math.Clamp(run.Difficulty, 0, rewards.Length - 1)]);
        return Recipes.LeaveOutOwned(found, run.Member!);
    }

    /// <summary>Gifts are taken once, and whoever may not pass a merchant passes by buying.</summary>
    ResourceChange[] BuyFromMerchant(int node, int step, int product, int count)
    {
        var merchant = adventure.RequireStep<NodeStepMerchant>(node, step);
        var known = adventure.Run!.GetNodeSaveData<AdventureNodeStepProgressResourceMerchant>(node, step);
        var bought = new AdventureTrade(adventure, recipes).Buy(merchant.AvailableProducts, known, (node, step), product, count);
        return merchant is NodeStepFaeGift || !merchant.AllowSkip ? [.. bought, adventure.Complete(node, step)] : bought;
    }
}
