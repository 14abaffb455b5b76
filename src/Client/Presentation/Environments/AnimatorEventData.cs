namespace Ostrevan.Client;

/// <summary>Sets a parameter of several animators at once, when a clip or a button says so.</summary>
public sealed class AnimatorEventData : VyrnBehaviour
{
    public enum ParameterType { None = 0, Float = 1, Int = 2, Bool = 3, Trigger = 4 }

    public List<Animator>? Animators { get; set; }
    public ParameterType Parameter { get; set; }
    public string ValueName { get; set; } = "";
    public float FloatValue { get; set; }
    public int IntValue { get; set; }
    public bool BoolValue { get; set; } = true;

    public void ApplyData()
    {
        switch (Parameter)
        {
            case ParameterType.Float: ApplyFloat(FloatValue); break;
            case ParameterType.Int: ApplyInt(IntValue); break;
            case ParameterType.Bool: ApplyBool(BoolValue); break;
            case ParameterType.Trigger: ApplyTrigger(); break;
        }
    }

    public void ApplyFloat(float value) => Animators?.ForEach(animator => animator.SetFloat(ValueName, value));
    public void ApplyInt(int value) => Animators?.ForEach(animator => animator.SetInteger(ValueName, value));
    public void ApplyBool(bool value) => Animators?.ForEach(animator => animator.SetBool(ValueName, value));
    public void ApplyTrigger() => Animators?.ForEach(animator => animator.SetTrigger(ValueName));
    public void UpdateAnimator(float deltaTime) => Animators?.ForEach(animator => animator.Advance(deltaTime));
}
