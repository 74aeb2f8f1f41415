namespace Velmorin.LocalServer.Portal.Pages;

static class PageForm
{
    /// <summary>Answers the form of a page. What can't be read as a form gets an answer too, and decides nothing.</summary>
    public static void Form(this Routes routes, string path, Func<HttpRequest, IFormCollection, IResult> answer) =>
        routes.Add(HttpMethods.Post, path, request =>
        {
            IFormCollection form;
            try
            {
                form = request.Form;
            }
            catch (Exception)
            {
                return Page.Expired();
            }
            return answer(request, form);
        }, isPage: true);
}
