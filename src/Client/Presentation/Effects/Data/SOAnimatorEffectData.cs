namespace Ostrevan.Client;

/// <summary>Sets parameters of its owner's animators.</summary>
public sealed class SOAnimatorEffectData : SOEffectData
{
    public enum ParameterType { Float = 0, Int = 1, Bool = 2, Trigger = 3 }

    public sealed class ParameterData
    {
        public ParameterType Parameter { get; set; } = ParameterType.Trigger;
        public string ValueName { get; set; } = "";
        public float FloatValue { get; set; }
        public int IntValue { get; set; }
        public bool BoolValue { get; set; } = true;

        /// <summary>Off takes the trigger back.</summary>
        public bool TriggerValue { get; set; } = true;

        public void Apply(Animator animator)
        {
            switch (Parameter)
            {
                case ParameterType.Float: animator.SetFloat(ValueName, FloatValue); break;
                case ParameterType.Int: animator.SetInteger(ValueName, IntValue); break;
                case ParameterType.Bool: animator.SetBool(ValueName, BoolValue); break;
                case ParameterType.Trigger: animator.SetBool(ValueName, TriggerValue); break;
            }
        }
    }

    /// <summary>Which of the owner's animators; empty for the usual ones.</summary>
    public string Context { get; set; } = "";
    public ParameterData[] Data { get; set; } = [];

    public override void ApplyEffect(VyrnBehaviour owner, string eventName, int contextHash)
    {
        if (owner is not IApplyAnimEffect figure) return;
        var animators = Context == "" ? figure.GetAnimators() : figure.GetAnimators(Context);
        foreach (var parameter in Data)
            foreach (var animator in animators ?? [])
                if (animator.Exists()) parameter.Apply(animator);
    }
}
