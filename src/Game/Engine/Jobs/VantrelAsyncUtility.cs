using System.Collections;

namespace Vantrel.Engine;

/// <summary>Starts work that spans frames, or runs beside them, for code that is no component.</summary>
public static class VantrelAsyncUtility
{
    public static void RunAsyncTask_Coroutine(IEnumerator routine) =>
        GameManager.Instance.StartRoutine(AsyncTask_Coroutine_Internal(routine));

    public static void StopAsyncTask_Coroutine(IEnumerator routine) => GameManager.Instance.StopRoutine(routine);

    public static void RunAsyncTask_Thread(Action job) => ServiceLocator.Require<SimpleJobManager>().RegisterJob(job);

    private static IEnumerator AsyncTask_Coroutine_Internal(IEnumerator routine)
    {
        yield return routine;
    }
}
