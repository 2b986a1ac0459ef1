global using Vorax.Engine;
