#pragma once

#include "engine/scene/SceneLoad.h"

/// The scene that runs, and the objects that outlive it. Every load ends all other objects.
class Scenes
{
public:
    /// Reads a scene, which runs from the start of the next frame; raises ParseError when it's missing or broken.
    static void Load(const std::string& name);

    /// Reads a scene while frames go on; raises ParseError when it's missing.
    static std::shared_ptr<const SceneLoad> LoadInBackground(const std::string& name);

    /// The object at a path of names from a root, as `/Canvas/Panel`, active or not.
    static Ref<SceneObject> Find(std::string_view path);

    /// The objects that lie below no other.
    static std::vector<Ref<SceneObject>> Roots();

    /// All components of a kind on active objects, in the order of the hierarchy.
    template <class T> static std::vector<Ref<T>> FindAll()
    {
        std::vector<Ref<T>> all;
        for (const auto& root : Roots())
            for (const auto& found : root->template GetAllBelow<T>())
                all.push_back(found);
        return all;
    }

private:
    friend class Frame;
    friend class SceneObject;

    /// Holds what outlives the loads.
    static Scene& Kept();
    static Scene& Current();

    /// Takes what has ended, to free it at the end of the frame.
    static void Bury(std::unique_ptr<Referable> ended);
    static void Bury(std::vector<std::unique_ptr<SceneObject>> ended);

    /// Frees what has ended; for more than the time given it takes the next frames, too.
    static void FreeEnded(double seconds = 0.001);

    /// Goes on with the loads, and lets those scenes run that are ready.
    static void RunLoaded();
    static void Run(SceneLoad& load);

    /// Ends all objects.
    static void EndAll();
};
