using Microsoft.Extensions.Logging;
using LogLevel = Microsoft.Extensions.Logging.LogLevel;

namespace Vorax.Services;

/// <summary>What the web server has to say goes into the program's one log.</summary>
internal sealed class LogBridge : ILoggerProvider, ILogger
{
    public ILogger CreateLogger(string categoryName) => this;

    public bool IsEnabled(LogLevel logLevel) => logLevel >= LogLevel.Warning;

    public IDisposable? BeginScope<TState>(TState state) where TState : notnull => null;

    public void Log<TState>(LogLevel logLevel, EventId eventId, TState state, Exception? exception, Func<TState, Exception?, string> formatter)
    {
        if (IsEnabled(logLevel))
            Engine.Log.Write(logLevel == LogLevel.Warning ? Engine.LogLevel.Warning : Engine.LogLevel.Error, $"{formatter(state, exception)} {exception}".TrimEnd(), about: null);
    }

    public void Dispose() { }
}
