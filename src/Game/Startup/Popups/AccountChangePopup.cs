using Vantrel.Common;

namespace Vantrel.Title;

/// <summary>Takes an account to another device. It cannot do that yet and says so.</summary>
public class AccountChangePopup(bool isPrologue)
{
    /// <summary>Whether there is an account whose number could be shown.</summary>
    public bool IsPrologue => isPrologue;

    public void OpenPopup() => ErrorPopup.ShowMessage("データ引き継ぎは準備中です。");
}
