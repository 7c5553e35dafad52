#pragma once

#include <chrono>
#include <future>

/// Whether work that runs beside the game is done. Tasks wait for it:
///
///     auto copying = std::async(std::launch::async, [&] { … });
///     co_await outside([&] { return hasEnded(copying); });
template <class Result>
bool hasEnded(const std::future<Result>& work) {
    return work.wait_for(std::chrono::seconds(0)) == std::future_status::ready;
}
