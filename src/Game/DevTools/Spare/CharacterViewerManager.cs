namespace Vantrel.DevTools;

/// <summary>
/// Runs a scene that shows figures, like any other of the developers'. The gallery's page of figures needs none.
/// </summary>
public class CharacterViewerManager : DeveloperSceneManager;
