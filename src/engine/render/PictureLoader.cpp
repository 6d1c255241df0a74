/*
 * Decodes pictures on one background thread and lets the main thread collect them. Ask files a job
 * under the texture's number, Work decodes the oldest one not yet begun, and Take removes a job
 * with whatever result it has. The jobs and the running flag are shared, and are touched only
 * under the mutex.
 */
#include "engine/render/PictureLoader.h"

#include "engine/base/Thread.h"
#include "engine/render/Texture.h"

#include <condition_variable>
#include <map>
#include <mutex>

static constexpr int LARGE = 512 * 512; ///< pixels; those with fewer mostly end among the sprites

namespace
{
struct Job
{
    std::weak_ptr<const Texture> Owner; ///< only the main thread may hold it, since the last holder ends it
    PictureLoader::Decoder Decode;      ///< empty once the work has begun
    std::optional<Picture> Result;
};
}

static std::mutex s_Mutex;
static std::condition_variable_any s_Asked;
static std::map<uint64_t, Job> s_Jobs; // by the numbers of their textures, and so the oldest first
static bool s_IsRunning = false;

static void Work(const std::stop_token& end)
{
    NameThisThread("PictureLoader");
    const auto findNext = [] {
        return std::ranges::find_if(s_Jobs, [](const auto& each) { return each.second.Decode != nullptr; });
    };
    std::unique_lock lock(s_Mutex);
    // The wait also ends on a request to stop, and then the loop is left even if jobs are waiting.
    while (s_Asked.wait(lock, end, [&] { return findNext() != s_Jobs.end(); }) && !end.stop_requested())
    {
        const auto next = findNext();
        const auto number = next->first;
        // Taking the decoder out marks the job as begun, so that it isn't found again.
        const auto decode = std::exchange(next->second.Decode, {});
        // Decoding runs unlocked, so that Ask and Take needn't wait for it. The job may be removed
        // meanwhile, which is why it is looked up again by number.
        lock.unlock();
        auto picture = decode();
        lock.lock();
        if (const auto job = s_Jobs.find(number); job != s_Jobs.end())
            job->second.Result = std::move(picture);
    }
}

/// A texture whose picture is decoded, or null.
static std::shared_ptr<const Texture> FindReady()
{
    const std::lock_guard lock(s_Mutex);
    std::erase_if(s_Jobs, [](const auto& each) { return each.second.Owner.expired(); });
    const auto ready = std::ranges::find_if(s_Jobs, [](const auto& each) { return each.second.Result.has_value(); });
    // The last holder may let go after the check above; the result is then null, like when nothing
    // is ready.
    return ready == s_Jobs.end() ? nullptr : ready->second.Owner.lock();
}

PictureLoader::PictureLoader() : m_Thread(Work)
{
    const std::lock_guard lock(s_Mutex);
    s_IsRunning = true;
}

PictureLoader::~PictureLoader()
{
    // The lock is released before the thread member is destroyed, which asks the thread to stop
    // and joins it. Held any longer, it would keep the thread from ever finishing.
    const std::lock_guard lock(s_Mutex);
    s_IsRunning = false;
    s_Jobs.clear();
}

void PictureLoader::Ask(const std::shared_ptr<const Texture>& texture, Decoder decode)
{
    const std::lock_guard lock(s_Mutex);
    if (!s_IsRunning)
        return;
    s_Jobs[texture->Number] = {texture, std::move(decode), {}};
    s_Asked.notify_one();
}

std::optional<Picture> PictureLoader::Take(const Texture& texture)
{
    const std::lock_guard lock(s_Mutex);
    const auto job = s_Jobs.extract(texture.Number);
    return job ? std::move(job.mapped().Result) : std::nullopt;
}

void PictureLoader::Deliver()
{
    // Goes on only because reading the pixels is expected to take the job out; one left behind
    // would be found again.
    while (const auto texture = FindReady())
        if (const auto& picture = texture->Pixels(); picture.Width * picture.Height > LARGE)
            return texture->Bind();
}
