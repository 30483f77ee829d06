namespace Vantrel.DevTools;

/// <summary>Runs the scene of the story viewer.</summary>
public class AdventureViewerManager : DeveloperSceneManager;
