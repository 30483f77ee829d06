/*
 * Builds the HTML page that lists the chances of a gacha set, or of a single ticket of it. The
 * static Write reads the query, gives null when the set or ticket is not found, and otherwise
 * hands the title and the draws to a new page. That page collects its text in one builder which is
 * never emptied, so an instance serves for one page only. WriteOdds adds one heading with its
 * tables for each distinct set of odds.
 */
using System.Globalization;
using System.Net;
using System.Text;
using Microsoft.AspNetCore.Http;
using Vantrel.Records;
using Vantrel.Server.Worlds;

namespace Vantrel.Server.Menu;

/// <summary>Tells the chance of every grade, doll and film of a set or of one of its tickets.</summary>
internal sealed class RatesPage(World world, GachaSet set)
{
    public const string Path = "/html/gacha/gacha_rate.html";

    private const string Emphasis = """<span style="color:#c0395a">""";

    private readonly StringBuilder mHtml = new(
        """<!doctype html><html lang="ja"><meta charset="utf-8"><title>提供割合</title><h1>提供割合</h1>"""
    );

    public static string? Write(World world, IQueryCollection query)
    {
        if (!int.TryParse(query["id"], out int id) || world.Find<GachaSet>(id) is not { } set)
            return null;
        var page = new RatesPage(world, set);
        if (!query.TryGetValue("ticketId", out var ticketId))
            return page.Write(set.Name, set.Draws);
        var ticket = Array.Find(set.Tickets, ticket => $"{ticket.Id}" == ticketId);
        return ticket == null ? null : page.Write($"{set.Name}／{world.Describe(ticket.Cost).Name}", [ticket]);
    }

    /// <summary>
    /// The chance is a fraction, so 0.015 becomes 1.500%. The invariant culture keeps the decimal
    /// point whatever the server's locale is.
    /// </summary>
    private static string Percent(double chance) => (100 * chance).ToString("0.000", CultureInfo.InvariantCulture) + "%";

    private static string NameOfGrade(Lot lot) => $"★{lot.Grade}{(lot.IsDoll ? "ピノ" : "フィルム")}";

    private string Write(string title, Draw[] draws)
    {
        mHtml.AppendLine($"<p>{WebUtility.HtmlEncode(title)}</p>");
        // Draws whose odds compare equal share one section, so the same table is not repeated for
        // each of them.
        foreach (var odds in draws.Select(draw => draw.Odds).Distinct())
            WriteOdds("通常の提供割合", odds);
        // Draws with the same odds for their last result share one section that names them all.
        // Those without such odds fall into the group with the null key, which is skipped.
        foreach (var same in draws.GroupBy(draw => draw.Last))
            if (same.Key is { } odds)
                WriteOdds($"確定枠（{string.Join("・", same.Select(NameOf))}の最後の1回）", odds);
        if (draws.Any(set.HasPick))
            mHtml.AppendLine($"<p>{NameOf(set.Draws[^1])}の最後の1回は、選んだピノになります。</p>");
        return mHtml.AppendLine("<small>割合は四捨五入しているため、合計が100%にならないことがあります。</small>").ToString();
    }

    private string NameOf(Draw draw) =>
        set.Kind == EGachaType.Step ? $"STEP{Array.IndexOf(set.Draws, draw) + 1}" : $"{draw.Count}回ガチャ";

    private void WriteOdds(string heading, Odds odds)
    {
        // False sorts before true, so dolls precede films, and the negated values put higher
        // grades and likelier lots first. GroupBy keeps the order of first appearance, so the
        // tables by grade follow it too.
        var lots = new Lottery(world, set, odds).Lots.OrderBy(lot => (!lot.IsDoll, -lot.Grade, -lot.Chance));
        var grades = lots.GroupBy(NameOfGrade).ToList();
        mHtml.AppendLine($"<h2>{heading}</h2>");
        WriteTable(grades.Select(grade => (grade.Key, grade.Sum(lot => lot.Chance))));
        foreach (var grade in grades)
        {
            mHtml.AppendLine($"<h3>{grade.Key}の内訳</h3>");
            WriteTable(grade.Select(lot => (NameOf(lot), lot.Chance)));
        }
    }

    private void WriteTable(IEnumerable<(string Name, double Chance)> rows)
    {
        mHtml.AppendLine("<table>");
        // Names go into the markup as they are, so whoever makes the rows has to encode them
        // first, as NameOf does.
        foreach (var (name, chance) in rows)
            mHtml.AppendLine($"<tr><td>{name}</td><td>{Percent(chance)}</td></tr>");
        mHtml.AppendLine("</table>");
    }

    private string NameOf(Lot lot)
    {
        string name = WebUtility.HtmlEncode(world.Describe(lot.Item).Name);
        // The name is encoded on its own, before the mark is added, as encoding the whole would
        // show the span as text.
        return set.IsFeatured && set.Featured.Contains(lot.Item) ? $"{name}{Emphasis}　ピックアップ</span>" : name;
    }
}
