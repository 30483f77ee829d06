/*
 * Gives Player the moves that the gacha tests share: entering the scene, paging to a set, drawing,
 * skipping the show and closing the results. The steps read the live MenuGachaStorage to decide
 * what to press. ClosesTheResults belongs after a show that has ended, since it starts from the
 * results on the screen.
 */
using Menu;

namespace Vantrel.Tests.Menu;

/// <summary>What a player does in the gacha again and again.</summary>
internal static class GachaSteps
{
    public const string Ok = "mc07Popup/mc00Btn00_Ok01";
    public const string Results = "Icon_Doll00";

    public static MenuGachaStorage Storage => ServiceLocator.Require<MenuGachaStorage>();
    public static GachaCutSceneController Show => ServiceLocator.Require<GachaCutSceneController>();

    extension(Player player)
    {
        public void EntersTheGacha()
        {
            player.Tap("mcFooter/mcGachaBtn");
            player.Reaches("MenuGacha");
            player.Sees("mcHistoryBtn");
        }

        public void PagesTo(int setId)
        {
            // setId must be in the list: the arrow is chosen by comparing positions, not ids, and
            // the loop ends only on a match.
            int IndexOf(int id) => Storage.GetData.GachaSetListList.Select(set => set.GachaBannerId).ToList().IndexOf(id);
            while (Storage.gachaSetId != setId)
                player.Tap(IndexOf(setId) < IndexOf(Storage.gachaSetId) ? "mcArrowL" : "mcArrowR");
        }

        public void Draws(string button = "mc10GachaBtn")
        {
            player.Tap(button);
            player.Tap(Ok);
        }

        public void SkipsTheShow()
        {
            player.Tap("mcSkipBtn");
            player.Sees(Results);
        }

        /// <summary>
        /// Also gets past the new dolls' stories and the wish for a review. He clicks twice, and yet presses nothing behind them.
        /// </summary>
        public void ClosesTheResults()
        {
            // Both values are read before the results close, so the steps below follow the draw
            // just shown.
            bool isAsked = Storage.GetResultData.IsShowReviewPopup == 1;
            int stories = Storage.Results.Count(prize => prize is { Doll: not null, IsNew: true });
            player.DoubleClick("閉じる");
            for (int i = 0; i < stories; i++)
                player.SkipsStory();
            if (isAsked)
            {
                player.Sees("レビューにご協力ください");
                player.Escape();
            }
            player.Sees("mcHistoryBtn");
        }
    }
}
