using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;

namespace Velmorin.LocalServer.Portal.Pages;

static class PageForm
{
    /// <summary>Answers the form of a page. What can't be read as a form gets an answer too, and decides nothing.</summary>
    public static void MapForm(this WebApplication app, string path, Func<HttpRequest, IFormCollection, IResult> answer) =>
        app.MapPost(path, async (HttpRequest request) =>
        {
            IFormCollection form;
            try
            {
                form = await request.ReadFormAsync();
            }
            catch (Exception)
            {
                return Page.Expired();
            }
            return answer(request, form);
        });
}
