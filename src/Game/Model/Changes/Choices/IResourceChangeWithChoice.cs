namespace Ostrevan;

/// <summary>A change whose content the player chooses.</summary>
public interface IResourceChangeWithChoice
{
    /// <summary>Ties a choice to this change.</summary>
    int GetChoiceKey { get; }

    void InvalidateChoice();

    bool ValidateChoiceData(ResourceChangeChoice? choiceData);

    /// <summary>Keeps the choice when it fits; the result is whether any choice is kept.</summary>
    bool SetAndValidateChoiceData(ResourceChangeChoice? choiceData);

    /// <summary>The plain changes that the choice stands for; none when it does not fit.</summary>
    List<ResourceChange>? CreateResourceChangeWithoutChoice(
        ResourceChangeChoice? choiceData, long date, RNGoddess? rng);
}
