namespace Ostrevan.Client;

/// <summary>What a character of a conversation does: a mood, a pose, gestures, and talking.</summary>
sealed class SpeakerActing(Animator animator)
{
    const string Talking = "Talking", Laughing = "Full Body Laugh";

    /// <summary>By the number of the action.</summary>
    static readonly string[] gestures =
    [
        "", "Action_Agree", "Action_Disagree", "Action_HandsUp", "Action_Point", "Action_TalkToHand", "Action_WagFinger", "Action_FacePalm",
        "Action_Gesture1", "Action_Gesture2", "FullBody_Laugh", "FullBody_Special", "Action_Shrug", "Action_Thinking",
    ];

    static readonly string[] moods = ["", "Expression_Happy", "Expression_Angry", "Expression_Sad"];

    readonly int bodyLayer = animator.GetLayerIndex("Body");
    (int Emotion, int Body, int Action) next = (-1, -1, -1);
    TaskHandle animationsHandle, pendingTalkHandle;

    /// <summary>From the next frame on; -1 leaves something as it is.</summary>
    public void SetAnimations(int emotion = -1, int body = -1, int action = -1)
    {
        // Several may come in one frame, each with one of the three.
        next = (emotion < 0 ? next.Emotion : emotion, body < 0 ? next.Body : body, action < 0 ? next.Action : action);
        if (!animationsHandle.IsRunning) animationsHandle = MecUtility.DoActionAfterCertainAmountOfFrames(animator, 1, Play);
    }

    /// <summary>Whoever laughs speaks when that is over.</summary>
    public void StartTalking()
    {
        pendingTalkHandle.Kill();
        if (animator.GetState(bodyLayer) is var state && state.IsName(Laughing))
            pendingTalkHandle = MecUtility.DoActionAfterDelay(animator, state.Length, StartTalking);
        else animator.SetBool(Talking, true);
    }

    public void StopTalking()
    {
        pendingTalkHandle.Kill();
        animator.SetBool(Talking, false);
    }

    void Play()
    {
        var (emotion, body, action) = next;
        next = (-1, -1, -1);
        if (action > 0 && action < gestures.Length) animator.SetTrigger(gestures[action]);
        if (emotion >= 0 && emotion < moods.Length)
            for (var mood = 1; mood < moods.Length; mood++) animator.SetBool(moods[mood], mood == emotion);
        if (body != -1) animator.SetBool("Pose_CrossedArms", body == 1);
    }
}
