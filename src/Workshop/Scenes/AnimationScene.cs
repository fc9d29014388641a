/*
 * Builds the stage, the animals with their items, and a tool bar, and wires them into one
 * AnimationSceneController. Group turns each animal into a run of PersInfo, StatesOf reads what
 * each member can play, and Leaves flattens nested states.
 */
using Game;

namespace Workshop;

/// <summary>All animals and items with all their animations.</summary>
public static class AnimationScene
{
    public static void Build()
    {
        var interfaceCamera = WorkshopStage.Build();
        var controller = new SceneObject("Animations").AddComponent<AnimationSceneController>();
        controller.perses = [.. WorkshopStage.Animals.SelectMany(static template => Group(template.Copy(active: true).GetComponent<CharacterBehaviour>()!))];

        var bar = ToolBar.Add(interfaceCamera);
        bar.AddButton("↑", Key.Up).OnClick.Add(controller.PrevCharacter);
        bar.AddButton("↓", Key.Down).OnClick.Add(controller.NextCharacter);
        controller.animName = bar.AddLabel(330);
        bar.AddButton("‹", Key.Left).OnClick.Add(controller.PrevAnimation);
        controller.animNum = bar.AddLabel(60);
        bar.AddButton("›", Key.Right).OnClick.Add(controller.NextAnimation);
        controller.animDur = bar.AddLabel(230);
        var play = bar.AddButton("Play", Key.Space);
        play.OnClick.Add(controller.PlayAnimation);
        controller.buttonPlay = play.Object;
        controller.buttonOn = bar.AddLabel("Playing", instead: play).Object;
    }

    private static IEnumerable<PersInfo> Group(CharacterBehaviour animal)
    {
        animal.Object.SetActive(false);
        // The animal must come before its items: the controller takes the last animal at or before
        // a place as the owner of the item there.
        return animal.GetItems().Cast<ItemOrCharacterBehaviour>().Prepend(animal).Select(static c => new PersInfo(c, [.. StatesOf(c.Animator)]));
    }

    private static IEnumerable<StateInfo> StatesOf(Animator animator)
    {
        var style = animator.Object.GetComponentInParent<MotionStyle>();
        // Seconds as played: a clip of 3 s at speed 1.5 and tempo 2 lasts 1 s. A style may put
        // another clip in place of the state's own; without a style the tempo is 1.
        return Leaves(animator.Controller?.States ?? []).Where(static s => s.Clip != null).Select(state =>
            new StateInfo(state.Name, (style?.ChoiceFor(state.Clip) ?? state.Clip)!.Length / (state.Speed * (style?.Tempo ?? 1)), Animator.StringToHash(state.Name)));
    }

    private static IEnumerable<AnimatorState> Leaves(AnimatorState[] states) =>
        states.SelectMany(static s => s.States.Length > 0 ? Leaves(s.States) : [s]);
}
