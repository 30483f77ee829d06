namespace Vantrel.Battle;

public partial class BattleManager
{
    private string mFieldName = "";

    /// <summary>The ground on which the battle takes place.</summary>
    public SceneObject? Field { get; private set; }

    /// <summary>The scene of the field. A new one takes the place of the old, which stays hidden.</summary>
    public string FieldName
    {
        get => mFieldName;
        set
        {
            mFieldName = value;
            if (Field.Exists())
                Field.SetActive(false);
            if (App.Scenes.Get(value) is not { } scene)
                return;
            App.Scenes.SetActive(scene);
            if (scene.Roots.FirstOrDefault(root => root.Name == BattleConfig.FieldObjectName) is not { } ground)
                return;
            Field = ground;
            ground.SetActive(true);
            OnFieldInitialized();
        }
    }

    public bool FieldVisibility
    {
        get => Field is { ActiveSelf: true };
        set => Field?.SetActive(value);
    }

    /// <summary>Changes the field only when its scene is loaded.</summary>
    public void SetActiveField(string name)
    {
        if (App.Scenes.Get(name) != null)
            FieldName = name;
    }

    protected virtual void OnFieldInitialized() { }
}
