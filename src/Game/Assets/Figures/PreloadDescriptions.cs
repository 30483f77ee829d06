namespace Vantrel.Assets;

/// <summary>Names the controllers of one template for one set of animations.</summary>
[Unread("scriptName", "prefabName")]
public sealed class AnimatorPreloadDescData
{
    [Authored]
    public PrefabType prefabType;

    [Authored]
    public List<AnimatorData> animatorDataList = [];
}

/// <summary>One animator of a template: its controller, the object that carries it, and the clips to load first.</summary>
[Authored]
public sealed class AnimatorData
{
    [Authored]
    public string animatorPath = "";

    [Authored]
    public string objectPath = "";

    [Authored]
    public List<string> animationPathList = [];
}

public enum PrefabType
{
    Normal = 0,
    AvatarAndDoll = 1,
    Double = 2,
    Number = 3,
}

/// <summary>A description whose controllers are loaded.</summary>
public sealed record RuntimeAnimatorPreloadDescData(PrefabType prefabType, RuntimeAnimatorData[] runtimeAnimatorDataArray)
{
    /// <summary>The controller of a template that has but one animator.</summary>
    public AnimatorController? FirstController => runtimeAnimatorDataArray.FirstOrDefault()?.controller;
}

public sealed record RuntimeAnimatorData(string objectPath, AnimatorController? controller);

/// <summary>How many weapons appear in a doll's burst.</summary>
public sealed class DollPreloadDescData
{
    [Authored]
    public int weaponCount;
}

/// <summary>Where the face lies in one pose of a story's character.</summary>
public sealed class CharaImageFaceData
{
    [Authored]
    public Vector2 position;
}
