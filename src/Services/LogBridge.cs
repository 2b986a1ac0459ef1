using Microsoft.Extensions.Logging;
using LogLevel = Microsoft.Extensions.Logging.LogLevel;

namespace Vorax.Services;

/// <summary>What the web server has to say goes into the program's one log, once it has started.</summary>
internal sealed class LogBridge : ILoggerProvider, ILogger
{
    private bool isOpen;

    /// <summary>Until then it is silent: why the service cannot start, the program tells in one sentence.</summary>
    public void Open() => isOpen = true;

    public ILogger CreateLogger(string categoryName) => this;

    public bool IsEnabled(LogLevel logLevel) => isOpen && logLevel >= LogLevel.Warning;

    public IDisposable? BeginScope<TState>(TState state) where TState : notnull => null;

    public void Log<TState>(LogLevel logLevel, EventId eventId, TState state, Exception? exception, Func<TState, Exception?, string> formatter)
    {
        if (!IsEnabled(logLevel))
            return;
        // The web server's own words number each request, and the log would not see that a fault comes again.
        string text = exception is null ? formatter(state, null) : $"The web server: {eventId.Name}. {exception}";
        Engine.Log.Write(logLevel == LogLevel.Warning ? Engine.LogLevel.Warning : Engine.LogLevel.Error, text, about: null);
    }

    public void Dispose() { }
}
