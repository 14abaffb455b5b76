namespace Tabletop;

/// <summary>The state machine of figures in a conversation: gestures of the whole body, and a mood that the head shows meanwhile.</summary>
static class FigureTalk
{
    static readonly string[] actions =
    [
        "Agree", "Disagree", "HandsUp", "Point", "TalkToHand", "WagFinger", "FacePalm", "Gesture1", "Gesture2", "Shrug", "Thinking",
    ];

    public static AnimatorLayer[] Layers =>
    [
        new("Body",
        [
            new("Idle", "TalkIdle"), new("Talking", "Talking"), new("Crossed Arms", "CrossedArms"),
            new("Full Body Laugh", "Laugh", Next: "Idle"), new("Full Body Special", "Special", Next: "Idle"),
            .. actions.Select(action => new AnimatorState(action, action, Next: "Idle")),
        ],
        [
            new(null, "Full Body Laugh", [AnimatorCondition.Trigger("FullBody_Laugh")]),
            new(null, "Full Body Special", [AnimatorCondition.Trigger("FullBody_Special")]),
            .. actions.Select(action => new AnimatorTransition(null, action, [AnimatorCondition.Trigger("Action_" + action)])),
            .. FigureMoves.While("Pose_CrossedArms", "Idle", "Crossed Arms"), .. FigureMoves.While("Talking", "Idle", "Talking"),
        ]),
        new("Mood",
        [
            new("Calm", ""), new("Angry", "Angry"), new("Happy", "Happy"), new("Sad", "Sad"),
        ],
        [
            .. FigureMoves.While("Expression_Angry", "Calm", "Angry"), .. FigureMoves.While("Expression_Happy", "Calm", "Happy"),
            .. FigureMoves.While("Expression_Sad", "Calm", "Sad"),
        ]),
    ];
}
