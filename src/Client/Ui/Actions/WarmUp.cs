namespace Velmorin.Client.Ui;

sealed record WarmUpQuestions(Func<IEnumerable<Action>> All);

/// <summary>
/// Code is many times slower when it runs for the first time, and a main screen asks every feature at once. So after the loading,
/// in frames that have time left, their questions are asked once for nobody: all dots, and what features add.
/// </summary>
static class WarmUp
{
    /// <param name="questions">They must change nothing.</param>
    public static IServiceCollection AddWarmUp<TService>(this IServiceCollection services, Func<TService, IEnumerable<Action>> questions) where TService : notnull =>
        services.AddSingleton(provider => new WarmUpQuestions(() => questions(provider.GetRequiredService<TService>())));

    public static void Start(IServiceProvider services)
    {
        var scope = services.GetRequiredService<ScopeNode>();
        var dots = services.GetServices<DotQuestion>().Select(dot => (Action)(() => dot.Ask()));
        scope.Life.Start(async () =>
        {
            foreach (var ask in services.GetServices<WarmUpQuestions>().SelectMany(questions => questions.All()).Concat(dots))
            {
                while (!scope.Game.HasTimeLeft) await scope.Game.Frame.Next(scope.Life);
                try
                {
                    ask();
                }
                catch (Exception)
                {
                    // Whoever asks in earnest hears of it.
                }
            }
        });
    }
}
