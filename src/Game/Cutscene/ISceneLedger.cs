namespace Vantrel.Cutscene;

/// <summary>What a scene owes to those who play it, such as a battle.</summary>
public interface ISceneLedger
{
    string SceneName { get; }

    /// <summary>Nobody watches the scene, so nothing is amiss when it leaves things out.</summary>
    bool IsQuiet { get; set; }

    /// <summary>Those who play it want to hear no more.</summary>
    bool IsCancelled { get; set; }

    /// <summary>Makes up for what the scene has left out.</summary>
    void Settle();
}
