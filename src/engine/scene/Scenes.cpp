/*
 * Holds the current scene, the kept one, the loads under way and the ended objects that wait to be
 * freed. RunLoaded gives each load a slice of time and swaps its scene in once it is ready. What
 * has ended gathers in s_Ended until FreeEnded, so it outlasts the callbacks that ended it.
 */
#include "engine/scene/Scenes.h"

#include "engine/base/Clock.h"
#include "engine/base/Errors.h"
#include "engine/scene/Callbacks.h"
#include "engine/scene/Resources.h"

#include <malloc.h>

static constexpr double BUILDING_TIME = 0.002; ///< of each frame, in seconds

static std::unique_ptr<Scene> s_Current(new Scene{{}, true});
static std::vector<std::shared_ptr<SceneLoad>> s_Loads;
static std::vector<std::unique_ptr<Referable>> s_Ended;

Scene& Scenes::Kept()
{
    static Scene kept{{}, true};
    return kept;
}

Scene& Scenes::Current()
{
    return *s_Current;
}

void Scenes::Load(const std::string& name)
{
    const std::shared_ptr<SceneLoad> load(new SceneLoad(name));
    // Builds everything here, so that an error reaches the caller before the load is listed.
    load->Build();
    s_Loads.push_back(load);
}

std::shared_ptr<const SceneLoad> Scenes::LoadInBackground(const std::string& name)
{
    malloc_trim(0); // or the holes that earlier scenes left in the heap would add up over an evening
    s_Loads.emplace_back(new SceneLoad(name));
    return s_Loads.back();
}

void Scenes::RunLoaded()
{
    // The list is emptied first, because callbacks in Run may ask for new loads. Unfinished ones
    // go back in; a failed one is dropped and keeps its error for IsDone.
    for (const auto& load : std::exchange(s_Loads, {}))
        if (load->GoOn(BUILDING_TIME))
            Run(*load);
        else if (!load->m_Error)
            s_Loads.push_back(load);
}

void Scenes::Run(SceneLoad& load)
{
    // The new scene becomes current before the old one ends, so objects that last callbacks create
    // at the root land in the new one.
    const auto last = std::exchange(s_Current, std::move(load.m_Scene));
    Bury(last->End());
    Resources::FreeUnused();
    s_Current->Run();
    load.m_State = SceneLoad::State::Running;
}

Ref<SceneObject> Scenes::Find(std::string_view path)
{
    const auto found = Kept().Find(path);
    return found ? found : Current().Find(path);
}

void Scenes::Bury(std::unique_ptr<Referable> ended)
{
    s_Ended.push_back(std::move(ended));
}

void Scenes::Bury(std::vector<std::unique_ptr<SceneObject>> ended)
{
    s_Ended.insert(s_Ended.end(), std::make_move_iterator(ended.begin()), std::make_move_iterator(ended.end()));
}

void Scenes::FreeEnded(double seconds)
{
    Callbacks::ForgetEnded();
    const double end = Clock::Seconds() + seconds;
    // The clock is checked between objects, so a single large one can overrun the time.
    while (!s_Ended.empty() && Clock::Seconds() <= end)
        s_Ended.pop_back();
}

void Scenes::EndAll()
{
    s_Loads.clear();
    Bury(Current().End());
    Bury(Kept().End());
    FreeEnded(INFINITY);
}

std::vector<Ref<SceneObject>> Scenes::Roots()
{
    std::vector<Ref<SceneObject>> roots;
    for (const auto* scene : {&Kept(), &Current()})
        for (const auto& root : scene->Roots)
            roots.push_back(root.get());
    return roots;
}
