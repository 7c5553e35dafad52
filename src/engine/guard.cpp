/*
 * Logs the exception in flight by rethrowing it, so it needs an active `catch`.
 */
#include "guard.h"

void logCurrentException(const QString& operation) {
    try {
        throw;
    } catch (const std::exception& error) {
        Log::error(operation + ": " + QString::fromUtf8(error.what()));
    } catch (...) {
        Log::error(operation + ": unknown error");
    }
}
