using System.Net;
using System.Runtime.CompilerServices;
using System.Text;

namespace Velmorin.LocalServer.Portal.Pages;

/// <summary>The frame around every page of the portal.</summary>
static class Page
{
    public static IResult Show(string title, Html content, int status = 200) => Results.Content(
        Html.Of($"""
            <!doctype html>
            <html lang="en">
            <head>
            <meta charset="utf-8">
            <meta name="viewport" content="width=device-width, initial-scale=1">
            <meta name="referrer" content="no-referrer">
            <link rel="icon" href="data:,">
            <link rel="stylesheet" href="{PageStyle.Path}">
            <title>{title}</title>
            </head>
            <body>
            <main>
            <h1>{title}</h1>
            {content}
            </main>
            </body>
            </html>
            """).Text,
        "text/html; charset=utf-8",
        statusCode: status);

    /// <summary>For a page that was opened without what it needs, or too late.</summary>
    public static IResult Expired() => Show("This page has expired", Html.Of($"""
        <p class="lead">Go back to the game and try again.</p>
        """), 400);
}

/// <summary>HTML text. Values that are put into it are escaped, unless they are HTML themselves.</summary>
sealed record Html(string Text)
{
    public static readonly Html Empty = new("");

    public static Html Of(Builder builder) => new(builder.ToString());

    [InterpolatedStringHandler]
    public readonly struct Builder(int literalLength, int formattedCount)
    {
        readonly StringBuilder text = new(literalLength + formattedCount * 16);

        public void AppendLiteral(string literal) => text.Append(literal);
        public void AppendFormatted(Html html) => text.Append(html.Text);
        public void AppendFormatted(object? value) => text.Append(WebUtility.HtmlEncode(value?.ToString()));

        public override string ToString() => text.ToString();
    }
}
