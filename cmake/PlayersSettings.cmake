# Stops the configuration of a build for players whose settings file lacks a value or still holds an example. Names the
# settings, never their values.

function(quarlow_refuse_examples settings_file examples_file)
    if(NOT EXISTS "${settings_file}")
        message(FATAL_ERROR "The settings file doesn't exist: ${settings_file}")
    endif()
    set_property(DIRECTORY APPEND PROPERTY CMAKE_CONFIGURE_DEPENDS "${settings_file}" "${examples_file}")
    file(READ "${settings_file}" settings)
    file(READ "${examples_file}" examples)
    string(JSON type ERROR_VARIABLE error TYPE "${settings}")
    if(NOT type STREQUAL "OBJECT")
        message(FATAL_ERROR "The settings file is no JSON table: ${settings_file}")
    endif()

    string(JSON last LENGTH "${examples}")
    math(EXPR last "${last} - 1")
    set(missing "")
    foreach(index RANGE ${last})
        string(JSON name MEMBER "${examples}" ${index})
        string(JSON example GET "${examples}" "${name}")
        string(JSON value ERROR_VARIABLE error GET "${settings}" "${name}")
        if(error OR value STREQUAL "" OR value STREQUAL example)
            string(APPEND missing "\n  ${name}")
        endif()
    endforeach()
    if(missing)
        message(FATAL_ERROR "A build for players needs its own keys, secrets and addresses. ${settings_file} holds "
            "none, or only an example, for:${missing}\nName a file that has them: "
            "cmake --preset ship -D QUARLOW_SETTINGS=FILE")
    endif()

    # Only the build for players insists on this, and would end at its start.
    string(JSON app_id ERROR_VARIABLE error GET "${settings}" ATTRIBUTION_APP_ID)
    if(NOT error AND NOT app_id MATCHES "^ *id")
        message(FATAL_ERROR "ATTRIBUTION_APP_ID in ${settings_file} has to begin with \"id\".")
    endif()
endfunction()
